/*
 * Shows the result of a battle over the board and leads on to the menu. TryWinner makes the object
 * visible with its main panel still hidden, and UpdateResult then fills and shows that panel. If
 * the player has knocked anybody out, the film runs first and calls LeadOn when confirmed;
 * otherwise LeadOn follows at once and offers the way out. DisablePanel clears the panel away,
 * after which UpdateResult may bring it back. The places, earnings and knock-outs come from the
 * presenter, while countedKills and isExpSeen keep repeated calls from counting or showing the
 * same gains again.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>The result of a battle: everybody's place, as far as it is decided, and what the player has earned.</summary>
public sealed class UIPuzzleBattleRoyalResult : UiPart
{
    private UiBox mainPanel = null!, no1Panel = null!, exceptPanel = null!;
    private Label txtExceptRank = null!, txtReason = null!, txtKoCount = null!, txtBattlePoint = null!;
    private ListView<ItemBattleRoyalRank> rankScroll = null!;
    private ResultReward txtAddDen = null!, txtAddExp = null!;
    private ResultPlayer player = null!;
    private Button btnGoToMain = null!;
    private UIPuzzleBattleRoyalKoFilm film = null!;
    /// <summary>
    /// How many knock-outs the record already holds from this battle.
    /// </summary>
    private int countedKills;
    private bool isExpSeen;

    public required BattleRoyalPresenter presenter { get; init; }

    private static PvpBattleRoyal Battle => CommonModulesInstance.instance.pvpBattleRoyal;

    /// <summary>
    /// Searched afresh at each read, so it follows the presenter's present results. It is null
    /// while they have no row for the player.
    /// </summary>
    private SBattleRoyalResultInfo? Mine => Array.Find(presenter.resultRanks, static row => OtherInfo.IsPlayerSn(row.Sn));

    /// <summary>The experience that is still to be shown: only once, although the film about the winner leads back to the result.</summary>
    private int NewExp => presenter.resultInfo is { } earned && !isExpSeen ? earned.Exp + earned.ExpBonus : 0;

    /// <summary>Returns whether the player has won, and notes a victory in their record. The place is 0 when there is none.</summary>
    public bool TryWinner(out int _rank)
    {
        mainPanel.Hidden();
        Object.IsShown = true;
        var isWon = Mine?.Rank == 1;
        _rank = Mine?.Rank ?? 0;
        // Each call with place 1 adds a victory, so call this once in a battle.
        if (isWon) Note(wins: 1, knockOuts: 0);
        return isWon;
    }

    /// <summary>Notes the player's new knock-outs in their record. A last blow may still knock somebody out after the player is out.</summary>
    public void CountKnockOuts()
    {
        // The row carries all knock-outs so far, so only the difference is noted: with 2 counted
        // and 3 in the row, 1 is added, and a repeated call adds nothing. No row or no list counts
        // as 0.
        var kills = Mine?.Kill?.Length ?? 0;
        if (kills > countedKills) Note(wins: 0, kills - countedKills);
        countedKills = kills;
    }

    public void UpdateResult()
    {
        var rank = Mine?.Rank ?? 0;
        mainPanel.Shown(true);
        // Place 0, which means no row yet, shows neither the crown nor a place.
        no1Panel.Shown(rank == 1);
        exceptPanel.Shown(rank > 1);
        txtExceptRank.Text = LanguageDataTable.GetRank(rank, "SYS_TEXT_RESULT_RANK");
        // Lifts the place by 22 to make room for the line beneath it that gives the reason.
        txtExceptRank.Fill(new Margins(0, 0, 0, presenter.isOutForIdling ? 22 : 0));
        txtReason.Shown(presenter.isOutForIdling);
        RefreshScroll();
        // The player's own row has the index rank - 1, so this goes to the row above it: place 5
        // scrolls to index 3, which is place 4.
        if (rank > 1) rankScroll.ScrollTo(rank - 2, 0);
        player.Climb(NewExp);
        if (presenter.resultInfo is { } earned)
        {
            txtAddDen.Set(earned.Den, earned.DenBonus);
            txtAddExp.Set(earned.Exp, earned.ExpBonus);
            // The sign comes from the format and the digits from the absolute value: -12 gives
            // "-12", 12 gives "+12", and 0 gives "+0".
            txtBattlePoint.Text = (earned.Bsp < 0 ? "-{0}" : "+{0}").With(Math.Abs(earned.Bsp));
        }
        // Once the film has been confirmed, its Set calls LeadOn straight away, so coming back
        // here doesn't replay it.
        if (presenter.playerKills.Count > 0) film.Set(LeadOn);
        else LeadOn();
    }

    public void RefreshScroll()
    {
        // Counts the living and the dead alike, so places that are still fought for get a row too,
        // up to the most a battle holds.
        rankScroll.Count = Math.Min(BattleCrowd.Most, Battle.battleRoyalAliveUsers.Count + Battle.deadUsers.Count);
        txtKoCount.Text = "{0}".With(presenter.playerKills.Count);
    }

    public void DisablePanel()
    {
        mainPanel.Hidden();
        // Takes back what LeadOn pushed under the same id, or the escape key would still press the
        // leave button of a hidden panel.
        EscapeManager.RemoveEscape(Object.Id);
        // The film of the knock-outs returns with the panel, unless the player has confirmed it.
        film.Hidden();
        CommonUIInstance.instance.chatPresenter.mainChatPreview.Close();
    }

    /// <summary>
    /// Adds to the totals of the record, so callers pass what is new and not the sum.
    /// </summary>
    private static void Note(int wins, int knockOuts) => PlayerInfo.Instance.pages.Profile.Change(() =>
    {
        var detail = PlayerInfo.Instance.detail;
        detail.brRecord = new SBattleRoyalRecord(detail.brRecord.win + wins, detail.brRecord.ko + knockOuts);
    });

    private void LeadOn()
    {
        // The film about the winner may have begun meanwhile. It leads back here.
        if (!mainPanel.Object.IsShown) return;
        // The experience bar climbs again, since the film of the knock-outs may have covered it the first time.
        player.Climb(NewExp);
        // Has to come after the climb: from here on NewExp is 0, and a later visit to the result
        // adds no experience to the bar.
        isExpSeen = true;
        PuzzlePresenterController.instance.HoldsMissions = false;
        btnGoToMain.Shown(true);
        // The escape key clicks the same button, so both ways out pass through the level check.
        EscapeManager.PushEscape(Object.Id, btnGoToMain.Click);
        CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.BattleRoyal, isAside: true);
    }

    protected override void Build()
    {
        mainPanel = this.AddBox("Main").Fill().Hidden();
        mainPanel.AddBlocker(0.15f);
        var frame = mainPanel.AddWindow("SYS_TEXT_BATTLE_ROYAL", 820, 566).At(UIPuzzleResult.Aside, 24);
        frame.Title.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_BATTLE_ROYAL");
        var place = frame.AddBox("Place").Along(Edge.Top, 76, new Margins(30, 40, 30, 0));
        no1Panel = place.AddBox("First").Fill();
        no1Panel.AddImage("icon_crown").Untouchable().At(-76, 0).Size(60, 60).Tint(Colour.Parse("#FFD66B"));
        no1Panel.AddImage("word_win").Untouchable().At(36, 0).Size(200, 70).KeepsShape = true;
        exceptPanel = place.AddBox("Place").Fill();
        txtExceptRank = exceptPanel.AddLabel("", Styles.Gold with { Size = 54 }).Fill();
        txtExceptRank.MinSize = 30;
        txtReason = exceptPanel.AddLabel("", Styles.Small with { Size = 21 }).Along(Edge.Bottom, 26).Say("battle_out_idle");
        rankScroll = frame.AddList(
            ItemBattleRoyalRank.Height, parent => parent.AddPart(new ItemBattleRoyalRank(presenter)), static (row, at) => row.ScrollCellIndex(at),
            spacing: 5, padding: new Margins(4, 4, 16, 4)).Fill(new Margins(30, 118, 30, 168));
        rankScroll.View.AddScrollBar();
        var earned = frame.AddRow(14, Anchor.Center).Along(Edge.Bottom, 66, new Margins(24, 0, 24, 92));
        txtAddExp = earned.AddPart(new ResultReward(EPresentType.EXP)).Size(190, 66);
        txtAddDen = earned.AddPart(new ResultReward(EPresentType.DEN)).Size(244, 66);
        txtBattlePoint = AddCount("icon_trophy", Colour.Parse("#FFD66B"));
        txtKoCount = AddCount("word_ko", Colour.White);
        player = frame.AddPart(new ResultPlayer()).Along(Edge.Bottom, 64, new Margins(37, 0, 37, 22));
        btnGoToMain = mainPanel.AddPrimary("UI_LEAVE").Named("Btn_GoMain").At(Anchor.Bottom, UIPuzzleResult.Aside, 8).Hidden();
        btnGoToMain.OnTap(() =>
        {
            // Locked first, so that a second tap can't start the way out twice. The return to the
            // menu is handed to the level check as the step that follows it.
            btnGoToMain.IsInteractable = false;
            PlayerLevelManager.LevelUpCheck(this.Stay.Then(presenter.ReturnToMain));
        });
        // The film keeps this very list from now on. Later knock-outs reach it only if the
        // presenter adds to the list instead of replacing it. It lies beside the main panel, not
        // in it, so DisablePanel hides it separately.
        film = this.AddPart(new UIPuzzleBattleRoyalKoFilm { Fallen = presenter.playerKills }).Fill().Hidden();
        Object.IsShown = false;

        // Uses the row "earned", so it can be called only after that is assigned. The order of the
        // calls is the order in the row.
        Label AddCount(string sign, Vector4 colour)
        {
            var well = earned.AddWell().Untouchable().Size(138, 66);
            well.AddImage(sign).Untouchable().At(Anchor.Left, 10, 0).Size(46, 40).Tint(colour).KeepsShape = true;
            return well.AddLabel("", Styles.Heading).Fill(new Margins(56, 4, 10, 4));
        }
    }
}
