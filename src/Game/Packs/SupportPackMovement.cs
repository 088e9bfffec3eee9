using System.Numerics;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Packs;

/// <summary>The animation in which the player's avatar opens a pack. It starts from black and ends in white.</summary>
public sealed class SupportPackMovement : UiPart
{
    private const string Film = "tml_SupportPack", FinestFilm = "tml_SupportPack_S";

    private static readonly Vector4 white = Colour.White with { W = 0 }, black = Colour.Black with { W = 0 };

    private readonly Dictionary<string, Timeline?> films = [];
    private Action? movementEnd;

    public required PackStage Stage { get; init; }

    /// <summary>Shows the cards afterwards. The next opening closes it.</summary>
    public required SupportPackIndividual individual { get; init; }

    public TimelinePlayer timeline => Stage.Film;

    public Button btnSkip { get; private set; } = null!;

    /// <summary>The best grade in the pack. It decides the colour of the light.</summary>
    public int BestGrade { private get; set; }

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <param name="_pack_type">The kind of pack.</param>
    /// <param name="_count">1, or 10, which gives eleven things.</param>
    /// <param name="_is_s_class">Whether something of the highest grade is in it.</param>
    /// <param name="_movement_end">Runs once, behind a white screen.</param>
    public void Play(EPresentType _pack_type, int _count, bool _is_s_class, Action _movement_end)
    {
        UIGameRoomInvitation.isInvitationAutoReject = true;
        Ui.topMenu.Disable();
        Ui.SetFadeColor(black);
        Ui.SetFadeInOut(true, this.Stay.Then(() =>
        {
            individual.FastExit();
            Object.IsShown = Stage.Object.IsShown = true;
            btnSkip.Shown(true);
            SetOpenTimeline(_is_s_class);
            Stage.ShowPack(_pack_type);
            Stage.HasGround = true;
            Stage.box11.IsShown = _count == 10;
            // For the highest grade the timeline turns the light gold later, with a signal.
            Stage.Light = PackGrade.LightOf(_is_s_class ? 0 : BestGrade);
            Stage.Dancer.SetAsync<SupportPackController>(PlayerInfo.Instance.avatar.GetAvatarInfo(), "AVATAR");
            timeline.Bind("Avatar", Stage.Dancer.avatar_?.Object);
            movementEnd = _movement_end;
            Ui.SetFadeInOut(false);
            timeline.Play();
        }));
    }

    public void Skip() => End();

    protected override void Build()
    {
        Object.Add<Film>();
        this.AddFill(Colour.Black).Fill();
        this.AddPart(new CameraView(Stage.Eye)).Fill();
        AddCover("Shade", Colour.Parse("#05020F"));
        AddCover("Flash", Colour.White).Object.Add<GentleLight>();
        btnSkip = this.AddIconButton("fast").Named("btnSkip").At(Anchor.BottomRight, -30, 30).Size(70, 70).OnTap(Skip);
        timeline.OnStop(End);
        timeline.Signals.Subscribe(Stage, static (_, stage) => stage.Light = PackGrade.LightOf(PackGrade.Finest)).AddTo(this);
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, Skip);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void SetOpenTimeline(bool isFinest)
    {
        var name = isFinest ? FinestFilm : Film;
        if (!films.TryGetValue(name, out var loaded))
            films[name] = loaded = ResourcesLoader.GetTimeline<string>(name) is { } text ? Timeline.Parse(text) : null;
        (timeline.Timeline, timeline.IsLooping) = (loaded, false);
        SoundManager.SetTimelineAudioTrack(timeline);
    }

    private UiBox AddCover(string name, Vector4 colour)
    {
        var cover = this.AddFill(colour).Fill().Untouchable().Named(name).Box;
        timeline.Bind(name, cover.Object);
        return cover;
    }

    /// <summary>Called at the timeline's end and by the skip button. Only the first call counts.</summary>
    private void End()
    {
        if (movementEnd is not { } then) return;
        movementEnd = null;
        btnSkip.Hidden();
        Ui.SetFadeColor(white);
        this.Stay.WhenLeft(static () => Ui.SetFadeColor(black));
        Ui.SetFadeInOut(true, this.Stay.Then(() =>
        {
            then();
            Object.IsShown = Stage.Object.IsShown = false;
        }));
    }
}
