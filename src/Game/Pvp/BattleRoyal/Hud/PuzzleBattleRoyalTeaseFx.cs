/*
 * Fills a bubble with an opponent's face, nickname and a random taunt. Build makes it hidden and
 * hands over the timeline; Set looks the opponent up, shows the object, writes the contents and
 * plays the sound.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;

namespace GameLib.Pvp;

/// <summary>The opponent who strikes the player again and again, and mocks them.</summary>
public sealed class PuzzleBattleRoyalTeaseFx : UiPart
{
    /// <summary>
    /// Set draws one of these keys by the array's length, so a further key needs no other change.
    /// </summary>
    private static readonly string[] tease =
        ["SYS_TEXT_BATTLE_ROYAL_TEASE_1ST", "SYS_TEXT_BATTLE_ROYAL_TEASE_2ND", "SYS_TEXT_BATTLE_ROYAL_TEASE_3RD", "SYS_TEXT_BATTLE_ROYAL_TEASE_4TH"];

    /// <summary>
    /// Holds nothing of a single bubble, so it can be static. The track names "Bubble", the name
    /// that Build gives the box. The bubble arrives in 0.25 seconds, stands until 2.6 and is back
    /// at -130 by 2.85.
    /// </summary>
    private static readonly Timeline film = new()
    {
        Tracks = [new("Bubble", new MoveClip
        {
            Y = new(new(0, -130), new(0.25f, 0, Ease.OutBack), new(2.6f, 0), new(2.85f, -130, Ease.InBack)),
        })],
    };

    private SimpleProfileGenerator profile = null!;
    private Label txtNick = null!, txtTease = null!;

    /// <summary>Shows who teases the player.</summary>
    public void Set(long _sn)
    {
        var who = OtherInfo.instance.GetDirectOtherInfo(_sn).avatar;
        Object.IsShown = true;
        profile.SetProfile(who);
        txtNick.Text = who.nick;
        txtTease.Text = LanguageDataTable.GetSystemLanguage(tease[World.LooksRandom.Next(tease.Length)]);
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_battleroyal_provoke);
    }

    protected override void Build()
    {
        this.Size(UIPuzzleCommonHud.CallWidth, 84).Hidden();
        var bubble = this.AddBox("Bubble").Fill();
        bubble.AddImage("panel_notice_urgent").Untouchable().Fill();
        profile = bubble.AddBox("Face").At(Anchor.Left, 10, 0).Size(64, 64).AddPart(new SimpleProfileGenerator()).Fill();
        txtNick = bubble.AddLabel("", HudStyles.Caption with { Size = 18 }, Anchor.Left).Along(Edge.Top, 30, new Margins(86, 6, 14, 0)).AsName();
        txtTease = bubble.AddLabel("", Styles.Heading with { Size = 26 }, Anchor.Left).Fill(new Margins(86, 30, 14, 6));
        txtTease.MinSize = 14;
        this.PassWith(film);
    }
}
