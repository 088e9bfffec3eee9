using GameLib.Foundation;
using GameLib.Menu;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Shops;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>The choices that each player of a party makes before a battle: the skill, how the entry is paid, and that they are ready.</summary>
public sealed class BattleRoyalHome(BattleRoyalMain main, BattleRoyalRoom room) : MatchLobby
{
    private BattleRoyalUserController Seats => main.userController;

    /// <summary>Shows the button that the player needs: the master starts, the others say that they are ready.</summary>
    public override void SetMatchingState()
    {
        if (!IsAlive) return;
        ShowStart(isFree: usingHeartType == MatchFee.Film && !Seats.IsMyReady());
        btnMatching.Label!.Text = LanguageDataTable.GetSystemLanguage(
            Seats.IsRoomMaster() ? "SYS_TEXT_MATCHING_START" : Seats.IsMyReady() ? "SYS_TEXT_READY_CANCEL" : "SYS_TEXT_READY_CONFIRM");
        btnFreeMatch.Label!.Text = LanguageDataTable.GetSystemLanguage(Seats.IsRoomMaster() ? "SYS_TEXT_FREE_RANKING_MATCH" : "SYS_TEXT_FREE_READY_CONFIRM");
    }

    protected override void Build()
    {
        var upper = this.AddImage("panel_card").Along(Edge.Top, 132);
        upper.AddPart(new PvpRankInfo()).Fill(new Margins(14, 12, 620, 12));
        perfSkill = upper.AddPart(new SkillSummary()).At(Anchor.Right, -178, 0).Size(430, 96);
        upper.AddSecondary("UI_CHANGE_SKILL").Named("Skill").At(Anchor.Right, -14, 0).Size(156, 66).OnTap(ChooseSkill, rest: 30).Reach(new Margins(-438, -15, 0, -15));
        // Leaves room for the chat on the left.
        useHeart = this.AddCheckbox(LanguageDataTable.GetUILanguage("battle_use_heart"), Styles.Heading with { Size = 26 }).At(Anchor.BottomLeft, 470, 38);
        // A calm ground, since the crowd behind it moves.
        useHeart.AddWell().Untouchable().Fill(new Margins(-18, -11, -18, -11)).Opacity(0.75f).Box.Object.SiblingIndex = 0;
        useHeart.IsOn = true;
        useHeart.OnClick(ToggleHeart);
        btnMatching = this.AddPrimary("duel_ranked").Named("Matching").At(Anchor.BottomRight, -6, 8).Size(350, 104).OnTap(Matching, rest: 30);
        btnFreeMatch = this.AddPrimary("duel_free_match").Named("Free match").At(Anchor.BottomRight, -6, 8).Size(350, 104).OnTap(Matching, rest: 30);
        btnFree = this.AddButton("button_green", LanguageDataTable.GetUILanguage("battle_film")).Named("Film")
            .At(Anchor.BottomRight, -370, 84).Size(300, 44).OnTap(AskForFilm, rest: 30);
    }

    /// <summary>Changes the payment, unless the player is ready already.</summary>
    private void ToggleHeart()
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.button_Over);
        if (!Seats.IsMyReady())
        {
            SetMatchingState();
            return;
        }
        MenuGate.Notice("SYS_NOTICE_BATTLE_ROYAL_ROOM_NOT_USE_HEART_BUTTON");
        useHeart.IsOn = !useHeart.IsOn;
    }

    private void Matching()
    {
        if (Seats.IsMyReady())
        {
            room.ReleaseReady();
            return;
        }
        if (LacksHeart)
        {
            Shortage.SayOutOfHearts(isOptional: true);
            return;
        }
        if (!Seats.IsRoomMaster())
        {
            room.GetReady();
        }
        else if (Seats.IsAllReady())
        {
            CanStart = false;
            room.StartMatching();
        }
        else
        {
            MenuGate.Notice("SYS_NOTICE_NO_READY_FRIEND");
        }
    }
}
