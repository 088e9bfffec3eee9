using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>Both who are about to duel, face to face, while the puzzle loads behind them.</summary>
public sealed class PvpDuelLoading : PvpLoading
{
    /// <summary>The second at which the film stops to wait for the game.</summary>
    private const float FacesSeconds = 0.83f;

    /// <summary>How long the film waits for the opponent's clothes, in seconds.</summary>
    private const float LongestDressing = 2.5f;

    /// <summary>The film of the two players' sides, which come in like curtains, and open like them.</summary>
    private static readonly Timeline film = new()
    {
        Tracks =
        [
            new("Player", Curtain(-1)),
            new("Opponent", Curtain(1)),
            new("Versus", new ShowClip { Start = 0.45f, Length = 0.8f }, new MoveClip
            {
                Scale = new(new(0, 1), new(FacesSeconds, 1), new(1.2f, 3, Ease.InQuad)),
                Opacity = new(new(0, 1), new(0.9f, 1), new(1.2f, 0)),
            }),
            new(Track.Audio,
                new SoundCue(nameof(ESOUND_EFFECT.battleroyal_curtain_close)),
                new SoundCue(nameof(ESOUND_EFFECT.battleroyal_curtain_open)) { Start = FacesSeconds + 0.05f }),
        ],
    };

    private readonly PvpDuelLoadingAvatar[] sides = new PvpDuelLoadingAvatar[2];
    private TimelinePlayer timeline = null!;

    protected override PvpDuel Match => Root.pvpDuel;

    protected override void Build()
    {
        this.AddTouchArea().Fill();
        sides[0] = this.AddPart(new PvpDuelLoadingAvatar(this, isPlayer: true)).Fill().Named("Player");
        sides[1] = this.AddPart(new PvpDuelLoadingAvatar(this, isPlayer: false)).Fill().Named("Opponent");
        this.AddPart(new BigWord("word_vs"), "Versus").At(0, 40).Hidden();
        AddProgress();
        timeline = Object.Add(new TimelinePlayer { Timeline = film, PausesAt = FacesSeconds });
    }

    protected override void OnStart()
    {
        base.OnStart();
        Match.duelState.Subscribe(state =>
        {
            switch (state)
            {
                case EDuelConnectState.LoadingTimeOut:
                    // The player is to blame only if the opponent had finished loading first.
                    GiveUp(Match.isLoadComplete || loadDoneSnList.Value.Length == 0 ? "SYS_POPUP_OTHER_USER_GIVE_UP_COMPETITION" : "SYS_POPUP_NETWORK_TIMEOUT_WAITING");
                    break;
                case EDuelConnectState.Nothing:
                    GiveUp("SYS_POPUP_DUEL_ROOM_NON_EXISTENT");
                    break;
                case EDuelConnectState.PuzzlePlay:
                    Start(GameSceneEntryWait());
                    break;
            }
        }).AddTo(UntilHandover);
        Match.rivalReplaced.Subscribe(sides[1].Set).AddTo(this);
        Match.live.On<AckPvPGameDoneLoad>(done => loadDoneSnList.Value = done.Done ?? []).AddTo(this);
        if (Match.dualOtherSnList is [var opponent, ..]) Start(Prelude(opponent));
        else GiveUp("SYS_POPUP_DUEL_ROOM_NON_EXISTENT");
    }

    private static MoveClip Curtain(int side) => new()
    {
        X = new(new(0, side * 1000), new(0.4f, 0, Ease.OutCubic), new(FacesSeconds, 0), new(1.25f, side * 1100, Ease.InCubic)),
    };

    private IEnumerator<Wait> Prelude(long opponent)
    {
        // The film stands at its beginning, with both dancers out of sight, until they are dressed.
        timeline.Play();
        timeline.Pause();
        var isKnown = false;
        OtherInfo.instance.GetOtherInfo(opponent, _ => isKnown = true);
        sides[0].Set(OtherInfo.instance.GetDirectOtherInfo(PlayerInfo.Instance.playerSN));
        yield return Wait.Until(() => isKnown);
        sides[1].Set(OtherInfo.instance.GetDirectOtherInfo(opponent));
        var latest = World.Clock.RealTime + LongestDressing;
        yield return Wait.Until(() => sides[0].IsDressed && sides[1].IsDressed || World.Clock.RealTime > latest);
        timeline.Resume();
        yield return Wait.Until(() => timeline.IsPaused);
        PuzzleLoad();
    }

    private IEnumerator<Wait> GameSceneEntryWait()
    {
        yield return Wait.Until(() => ANetManager.Instance.unixTimeStamp > Match.introStartTs);
        Say("SYS_TEXT_PUZZLE_LOAD_WAITING");
        HandOver(() =>
        {
            timeline.OnStop(() => Object.IsShown = false);
            timeline.Resume();
        });
    }
}
