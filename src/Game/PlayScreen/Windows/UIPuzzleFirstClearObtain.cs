using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>The box that the first clear of a stage earns. It opens by itself; a tap opens it at once, also while it still falls.</summary>
public sealed class UIPuzzleFirstClearObtain : UiPart
{
    /// <summary>When the box has landed and waits for a tap.</summary>
    private const float LandedSeconds = 1;

    /// <summary>When the box has opened.</summary>
    private const float OpenedSeconds = 2.3f;

    /// <summary>How long the box waits for a tap before it opens by itself.</summary>
    private const float WaitSeconds = 1.2f;

    /// <summary>The height of the closed lid above the ground.</summary>
    private const float LidHeight = 164;

    /// <summary>How many of the contents find room above the box.</summary>
    private const int MostPrizes = 3;

    /// <summary>How much the stage is darkened behind the falling box.</summary>
    private const float Dark = 0.72f;

    /// <summary>How much the stage is darkened behind the rewards, whose windows add a darkness of their own.</summary>
    private const float Dusk = 0.3f;

    private static readonly Timeline opening = new()
    {
        Length = OpenedSeconds,
        Tracks =
        [
            new("Box", new MoveClip
            {
                Y = new(new(0, 520), new(0.45f, 0, Ease.InQuad), new(0.6f, 46, Ease.OutQuad), new(0.75f, 0, Ease.InQuad)),
                ScaleX = new(new(0.45f, 1), new(0.52f, 1.16f), new(0.66f, 1), new(0.75f, 1.07f), new(0.85f, 1), new(LandedSeconds, 1), new(1.2f, 1.14f), new(1.35f, 1)),
                ScaleY = new(
                    new(0.45f, 1), new(0.52f, 0.8f), new(0.66f, 1.05f), new(0.75f, 0.93f), new(0.85f, 1),
                    new(LandedSeconds, 1), new(1.2f, 0.84f), new(1.35f, 1.1f), new(1.5f, 1)),
            }),
            new("Lid", new MoveClip
            {
                Start = LandedSeconds + 0.25f,
                Y = new(new(0, LidHeight), new(0.3f, 230, Ease.OutQuad), new(0.7f, 200)),
                Angle = new(new(0, 0), new(0.5f, -32, Ease.OutQuad)),
                Opacity = new(new(0, 1), new(0.4f, 1), new(0.7f, 0)),
            }),
            new("Prizes", new MoveClip
            {
                Start = LandedSeconds + 0.3f,
                Y = new(new(0, 60), new(0.5f, 192, Ease.OutBack)),
                Scale = new(new(0, 0.4f), new(0.5f, 1, Ease.OutQuad)),
            }),
            new("Light", new MoveClip
            {
                Start = LandedSeconds + 0.2f,
                Scale = new(new(0, 0.2f), new(0.6f, 1.6f, Ease.OutQuad)),
                Opacity = new(new(0, 0), new(0.2f, 1), new(0.8f, 0.5f)),
            }),
            new("Burst", new PlayCue { Start = LandedSeconds + 0.25f }),
            new(Track.Audio,
                new SoundCue(nameof(ESOUND_EFFECT.ingame_mission_block)) { Start = 0.45f },
                new SoundCue(nameof(ESOUND_EFFECT.secret_box_card_open_1)) { Start = LandedSeconds + 0.25f }),
        ],
    };

    private readonly Image[] prizes = new Image[MostPrizes];
    private Image imgBoxTop = null!, imgBoxBottom = null!, veil = null!;
    private UiBox show = null!;
    private TimelinePlayer timeline = null!;
    private UiBox hint = null!;
    private Action? firstClearObtainCallback;

    public Button btnSelect { get; private set; } = null!;

    /// <summary>Shows the box. If it is empty, the callback runs at once.</summary>
    /// <param name="_obtains">The contents of the box.</param>
    /// <param name="_callback">Runs when the box is open, and shows what was in it.</param>
    public void Set(List<SObtain>? _obtains, Action? _callback)
    {
        firstClearObtainCallback = null;
        if (_obtains is not { Count: > 0 })
        {
            _callback?.Invoke();
            return;
        }
        firstClearObtainCallback = _callback;
        var look = MyPuzzleLevel.instance.missionType == EPuzzleMissionType.NpcBattle ? "battle" : "normal";
        imgBoxTop.Picture = World.Single<Skin>().Picture($"box_{look}_lid");
        imgBoxBottom.Picture = World.Single<Skin>().Picture($"box_{look}_body");
        imgBoxTop.NativeSize();
        imgBoxBottom.NativeSize();
        for (var i = 0; i < MostPrizes; i++)
        {
            prizes[i].Shown(i < _obtains.Count);
            if (i < _obtains.Count) prizes[i].Picture = EnumHelper.GetPresentSprite(_obtains[i]);
        }
        hint.Hidden();
        btnSelect.Shown(true);
        show.Shown(true);
        show.Group().Opacity = this.Group().Opacity = 1;
        veil.Opacity(Dark);
        Object.IsShown = true;
        timeline.Play();
        Object.After(LandedSeconds, () =>
        {
            timeline.Pause();
            hint.Shown(true);
            Object.After(WaitSeconds, Open);
        });
    }

    public void Result()
    {
        var then = firstClearObtainCallback;
        firstClearObtainCallback = null;
        then?.Invoke();
        show.GiveWay();
        veil.FadeTo(Dusk, CommonModulesInstance.tweenTime);
    }

    /// <summary>Closes the window. Until then the stage stays dark behind all that the play has earned.</summary>
    public void Leave()
    {
        if (Object.IsShown) this.GiveWay();
    }

    protected override void Build()
    {
        veil = this.AddBlocker(Dark);
        show = this.AddBox("Show").Fill();
        show.AddBox("Light").At(0, 40).AddImage("rays").Untouchable().Size(900, 900).Opacity(0.6f);
        // The animated box has its origin on the ground, so that the chest is squashed towards the ground.
        var box = show.AddBox("Ground").At(0, -180).AddBox("Box").AddBox("Chest").Scale(1.7f);
        var row = box.AddBox("Prizes").AddRow(8, Anchor.Center).Size(240, 64);
        for (var i = 0; i < MostPrizes; i++)
        {
            prizes[i] = row.AddImage(null, "Prize").Untouchable().Size(60, 60);
            prizes[i].KeepsShape = true;
        }
        imgBoxBottom = box.AddImage(null, "Body").Untouchable().At(0, 65);
        imgBoxTop = box.AddImage(null, "Lid").Untouchable().At(0, LidHeight);
        var burst = show.AddSparks(HudSparks.Burst with { Count = 60, Life = 1.4f, Speed = 900, Radius = 60, Size = 44 }).Object;
        (burst.Name, burst.LocalPosition) = ("Burst", new System.Numerics.Vector3(0, 30, 0));
        hint = show.AddBox("Hint").At(0, -260).Size(460, 60);
        hint.AddLabel(LanguageDataTable.GetUILanguage("puzzle_box_open"), Styles.Heading).Fill();
        btnSelect = this.AddButton().Fill().OnTap(Open);
        btnSelect.IsSpringy = false;
        timeline = Object.Add(new TimelinePlayer { Timeline = opening }).OnStop(Result);
        Object.Add<TimelineAudioBinding>();
    }

    private void Open()
    {
        btnSelect.Hidden();
        hint.Hidden();
        Object.CancelTweens();
        timeline.Time = Math.Max(timeline.Time, LandedSeconds);
        timeline.Resume();
    }
}
