/*
 * Draws the performance skill's ring and button and keeps them in step with PuzzleManager's
 * perfSkillActuator_. Build creates the pictures, Set chooses those for the current skill and
 * bomb, and OnStart ties four streams of the actuator to Fill, SetReady, SetCalled and Launch. A
 * tap changes nothing here by itself: it calls the actuator, and the look follows once the
 * actuator reports back through those streams.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>
/// The player's performance skill: a ring that fills with the souls of one colour, and a button in it that sets the skill
/// off.
/// </summary>
public sealed class UIPuzzleSkillHud : UiPart
{
    private const float FillSeconds = 0.33f;

    private static readonly Vector4 waiting = Colour.Parse("#FFE066");

    private readonly Material glow = new();

    private Image perfSkillBg = null!, perfSkillIcon = null!, perfSkillGauge = null!;
    private Image perfSkillGaugeFull = null!, perfSkillGaugeLaunch = null!;
    private Particles perfSkillSrcCollectFx = null!;

    /// <summary>Whether a skill has been ready in this scene.</summary>
    private bool isPerfSkillActive;

    private Button perfSkillLaunchButton = null!;

    /// <summary>
    /// Hides the full ring and the check mark, which SetReady shows again as the actuator reports.
    /// The fill of the gauge is not touched here, since only Fill sets it after Build.
    /// </summary>
    public void Set(int _skill_idx, EBlockProductID _bomb)
    {
        Object.IsShown = true;
        perfSkillBg.Picture = UIIconHelper.instance.GetPerfomanceSkillBases(_skill_idx);
        perfSkillIcon.Picture = BlockSpriteHelper.instance.GetSprite(_bomb);
        perfSkillGaugeFull.Hidden();
        perfSkillGaugeLaunch.Hidden();
    }

    /// <summary>Tells the play where the souls of the skill's colour fly.</summary>
    public void PlaceSpots() => Looks.Spots.SetPerfSkillSourceCollectSpot(perfSkillGauge.Object.Position);

    protected override void Build()
    {
        this.AddImage("hud_skill_track").Untouchable().Fill();
        perfSkillGauge = this.AddImage("hud_skill_gauge").Untouchable().Fill();
        perfSkillGauge.From = FillFrom.Clockwise;
        perfSkillGauge.Share = 0;
        perfSkillGauge.Material = glow;
        perfSkillLaunchButton = this.AddButton().Named("Button_PerfSkillLaunch").Size(84, 84).OnTap(static () => PuzzleManager.instance.perfSkillActuator_.Call());
        perfSkillBg = AddPart(84);
        perfSkillIcon = AddPart(58);
        perfSkillGaugeFull = this.AddImage("hud_skill_full").Untouchable().Size(144, 144).Hidden();
        perfSkillGaugeLaunch = this.AddImage("icon_check").Untouchable().At(Anchor.TopRight).Size(30, 30).Tint(Colour.Parse("#8CFF7A")).Hidden();
        perfSkillSrcCollectFx = this.AddSparks(HudSparks.Collect);

        Image AddPart(float size)
        {
            var image = perfSkillLaunchButton.AddImage(null, "Skill").Untouchable().Size(size, size);
            image.KeepsShape = true;
            return image;
        }
    }

    protected override void OnStart()
    {
        var skill = PuzzleManager.instance.perfSkillActuator_;
        skill.curSoulCollCnt.Subscribe(this, static (souls, hud) => hud.Fill(souls, PuzzleManager.instance.perfSkillActuator_.fillSoulCnt)).AddTo(this);
        skill.isPerfSkillReady.Subscribe(this, static (isReady, hud) => hud.SetReady(isReady)).AddTo(this);
        skill.isCalled.Subscribe(this, static (isCalled, hud) => hud.SetCalled(isCalled)).AddTo(this);
        skill.OnPerfSkillActivatedAsObservable().Subscribe(this, static (_, hud) => hud.Launch()).AddTo(this);
    }

    /// <summary>
    /// Turns the soul count into a share of the ring, so 5 souls of 20 let it run to 0.25. The old
    /// tweens go first, or two of them would write to the share at once.
    /// </summary>
    private void Fill(int souls, int needed)
    {
        perfSkillGauge.Object.CancelTweens();
        // With nothing to collect the ring stays empty, and the division below is never reached
        // with a zero divisor.
        if (needed == 0)
        {
            perfSkillGauge.Share = 0;
            return;
        }
        perfSkillGauge.Object.Vary(perfSkillGauge.Share, (float)souls / needed, FillSeconds, share => perfSkillGauge.Share = share);
        // A count of zero only lets the ring run empty; the glow and the sparks are kept for souls
        // that came in.
        if (souls == 0) return;
        perfSkillGauge.Object.Vary(1, 0, FillSeconds, strength => glow.Strength = strength);
        perfSkillSrcCollectFx.Play();
    }

    private void SetReady(bool isReady)
    {
        // Once set, the flag stays set, so the check mark appears only after a first readiness has
        // ended: ready shows the full ring, and no longer ready swaps it for the check mark.
        isPerfSkillActive |= isReady;
        perfSkillGaugeFull.Shown(isReady);
        perfSkillGaugeLaunch.Shown(!isReady && isPerfSkillActive);
    }

    /// <summary>Makes the full ring pulse while the skill waits for the board to rest.</summary>
    private void SetCalled(bool isCalled)
    {
        var ring = perfSkillGaugeFull.Object;
        // A pulse cut off midway leaves the ring larger than normal, so its scale is put back
        // before a new one may start.
        ring.CancelTweens();
        ring.LocalScale = Vector3.One;
        perfSkillGaugeFull.Tint = isCalled ? waiting : Colour.White;
        if (isCalled) ring.ScaleTo(1.16f, 0.18f).Ease(Ease.InOutSine).PingPong();
    }

    /// <summary>Lets a new picture of the bomb grow, since the old one flies away with the skill.</summary>
    private void Launch()
    {
        const float delay = 1, seconds = 0.5f;
        var icon = perfSkillIcon.Object;
        icon.CancelTweens();
        // The icon vanishes at once, waits one second and is back at full size after 1.5 seconds,
        // slightly overshooting on the way.
        icon.LocalScale = default;
        icon.ScaleTo(1, seconds).Delay(delay).Ease(Ease.OutBack);
    }
}
