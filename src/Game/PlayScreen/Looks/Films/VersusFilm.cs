using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>The films in which two who dance against each other meet, with their names.</summary>
public sealed class VersusFilm : MeetingFilm
{
    /// <summary>When the winner's blow hits the loser.</summary>
    private const float BlowSeconds = 0.85f;

    /// <summary>When the loser runs away.</summary>
    private const float FlightSeconds = 4.7f;

    /// <summary>When the letters and the loser have gone, and the winner waits for the result.</summary>
    private const float Alone = 6.2f;

    private Label txtPlayerNickname = null!, txtNpcNickname = null!;
    private Image otherPlate = null!, bossSign = null!;
    private bool isKo;

    protected override string Set => "set_versus";

    /// <summary>Makes a film ready. Its performers are those that the play has loaded.</summary>
    public void Load(EPuzzleVideoType type)
    {
        isKo = type == EPuzzleVideoType.KO;
        if (!Use(isKo ? EPuzzleFxType.BattleKo : EPuzzleFxType.BattleIntro)) return;
        txtPlayerNickname.Text = PlayerInfo.Instance.avatar.GetNickname();
        txtNpcNickname.Text = Loader!.otherNickname;
        var puzzle = PlayerInfo.Instance.puzzle;
        otherPlate.Picture = World.Single<Skin>().Picture(puzzle.kind.IsVersus ? "hud_title_rival" : "hud_title_character");
        bossSign.Shown(puzzle.gameType == EPuzzlePlayType.WorldBoss);
        Depth = isKo ? EndDepth : IntroDepth;
    }

    public override void Play(Action callback)
    {
        base.Play(callback);
        if (!isKo || !timeline.IsPlaying) return;
        // The dancers' moves aren't part of the film, since the winner goes on moving after it has paused.
        Loader!.GetPlayerAvatar<PuzzleWinningFxController>("AVATAR")?.Controller.PlayOnceAnim("strike");
        var loser = Loader.GetOtherAvatar<PuzzleWinningFxController>("AVATAR")?.Controller;
        Object.After(BlowSeconds, () => loser?.PlayOnceAnim("fall"));
        Object.After(FlightSeconds, () => loser?.PlayOnceAnim("flee"));
        Object.After(Alone, () =>
        {
            timeline.Pause();
            Signs.Object.IsShown = false;
            Loader?.DismissOther();
        });
    }

    protected override void OnAttach()
    {
        base.OnAttach();
        txtPlayerNickname = AddName("Name_1");
        txtNpcNickname = AddName("Name_2");
        otherPlate = txtNpcNickname.Object.GetAbove<Image>()!;
        bossSign = otherPlate.AddImage("map_stamp_perfect").Untouchable().At(Anchor.Left, -36, 6).Size(96, 96);
        AddWord("Versus", "word_vs", 1.6f, 40);
        Signs.AddFill(Colour.White).Fill().Untouchable().Named("Blow_Light");
        Signs.AddBox("Blow").AddSparks(HudSparks.Burst with { Count = 46, Speed = 1300, Drag = 0.95f, Size = 60 }, true);
        AddWord("Ko_1", "word_ko_1", 1.3f, 236, -96);
        AddWord("Ko_2", "word_ko_2", 1.3f, 236, 96);
    }
}
