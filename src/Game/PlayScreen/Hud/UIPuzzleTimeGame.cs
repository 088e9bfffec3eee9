/*
 * Shows the remaining seconds as minutes and seconds and raises the alarms near the end. CalledBy
 * has to supply the announcer and the board before Hurry or OnExit runs, because both use what it
 * sets. Set then shows the full limit, and from there the timer's stream drives RefreshTimeCount.
 * Entering the Continue state plays the effect for added time.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>Counts down the seconds that are left, and hurries the player at the end.</summary>
public sealed class UIPuzzleTimeGame : UiPart
{
    private const int LastMinute = 60;
    private const int HurrySeconds = 30;
    private const float GainDelay = 1.7f;

    private Label txtTimeCount = null!;
    private GainText txtAddCount = null!;
    private Particles timeAddFx = null!;
    private Announcer announcer = null!;
    private Shout hurryUpFx = null!;
    private SceneObject sixtyOverFx = null!;

    /// <summary>
    /// Clears what an earlier play may have left behind: the gain text, the last minute's rings and
    /// the alarm colour.
    /// </summary>
    public void Set()
    {
        Object.IsShown = true;
        txtAddCount.Clear();
        sixtyOverFx.IsShown = false;
        txtTimeCount.Tint = Colour.White;
        ShowTime(PuzzleManager.instance.limitTime);
    }

    /// <summary>
    /// The two announcements compare for equality, so they come at exactly 60 and 30 seconds, and
    /// not at 59 or 29. They are left out in the Bonus state, while the number and its colour are
    /// still updated. The alarm colour holds from 30 down, and at zero the number no longer throbs.
    /// </summary>
    public void RefreshTimeCount(int _time)
    {
        if (PuzzleManager.instance.state.CurrentValue != EPuzzleState.Bonus)
        {
            if (_time == LastMinute) Start(TweenUtil.PlayFxObject(sixtyOverFx));
            else if (_time == HurrySeconds) Hurry();
        }
        ShowTime(_time);
        txtTimeCount.Tint = _time <= HurrySeconds ? HudStyles.Alarm : Colour.White;
        if (_time > 0) txtTimeCount.Throb(1.5f, 0.5f);
    }

    public void PlayAddTimeFx()
    {
        timeAddFx.Play();
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_continue_heart);
        // The added time is read when the delay of 1.7 seconds has passed, not when the effect
        // starts.
        txtAddCount.Object.After(GainDelay, () => txtAddCount.Show(PuzzleManager.instance.additionalTime));
    }

    public void OnExit()
    {
        txtAddCount.Clear();
        hurryUpFx.Hidden();
        Object.IsShown = false;
    }

    /// <inheritdoc cref="UIDanceTime.CalledBy"/>
    public UIPuzzleTimeGame CalledBy(Announcer announcer, IUi board)
    {
        this.announcer = announcer;
        hurryUpFx = board.AddPart(new Shout("word_hurry_up", 1.1f, "spark"));
        return this;
    }

    protected override void Build()
    {
        this.AddImage("hud_time").Fill().Untouchable();
        txtTimeCount = this.AddNumber(HudStyles.Number with { Size = 34 }, 84, 50).At(0, 2);
        sixtyOverFx = this.AddBox("Last minute").Hidden().Object;
        new SceneObject("Rings", sixtyOverFx).Add(new Particles(ring, FxArt.Picture(ring.Texture)));
        timeAddFx = this.AddSparks(HudSparks.Burst);
        txtAddCount = this.AddPart(new GainText()).At(-96, 0);
    }

    protected override void OnStart()
    {
        var play = PuzzleManager.instance;
        // The timer's value before it runs is not the time that is left.
        play.singleGameTimer.remainedTimeSec.Skip(1).Subscribe(this, static (seconds, counter) => counter.RefreshTimeCount(seconds)).AddTo(this);
        play.state.Where(static state => state == EPuzzleState.Continue).Subscribe(this, static (_, counter) => counter.PlayAddTimeFx()).AddTo(this);
        play.ObserveTimeExtended()
            .Subscribe(this, static (_, counter) => FxManager.instance.Rent(EFxType.Fx_Pzl_TimeEx_Up, counter.txtAddCount.Object.Position)).AddTo(this);
    }

    private static readonly ParticleRecipe ring = new()
    {
        Texture = "ring",
        Count = 3,
        Life = 1,
        Variety = 0.5f,
        Speed = 0,
        Size = 120,
        EndSize = 320,
        Colour = Colour.Parse("#7CF0FF"),
        EndColour = Colour.Parse("#7CF0FF00"),
        IsAdditive = true,
    };

    /// <summary>
    /// The shout is handed to the announcer as an action, so the announcer decides when it appears,
    /// while the sound plays right away.
    /// </summary>
    private void Hurry()
    {
        announcer.Call(hurryUpFx, () => hurryUpFx.Shown(true), isWarning: true);
        SoundManager.PlayOneShot(ESOUND_EFFECT.battleroyal_redzone);
    }

    /// <summary>
    /// Writes 95 as 1:35 and 5 as 0:05, and anything below zero as 0:00. Minutes holds only the
    /// part below a full hour, so the text fits times under 3,600 seconds.
    /// </summary>
    private void ShowTime(int seconds)
    {
        var left = TimeSpan.FromSeconds(Math.Max(0, seconds));
        txtTimeCount.Text = string.Create(CultureInfo.InvariantCulture, $"{left.Minutes}:{left.Seconds:00}");
    }
}
