/*
 * A button for one skill, which reports taps and leaves it to the receiver whether the skill may
 * be used. Build makes the parts; Init, which needs them, connects the tap, the shared cool-down
 * and the skill's own count. A change of either number runs Refresh, which draws the button from
 * both.
 */
using GameLib.Foundation;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>A skill of the battle: whom it hits, how many uses are left, and when it can be used again.</summary>
public sealed class UIRoyalSkill(ERoyalSkillType type) : UiPart
{
    public const float Height = 106;

    /// <summary>The distance from one skill to the next.</summary>
    public const float Pitch = Height + 8;

    private Button button = null!;
    private Image sign = null!;
    private Label skillCountText = null!, coolDownCountText = null!;
    private Particles actFx = null!, onFx = null!;
    /// <summary>
    /// The last value received, kept so that Init can recognise the step to zero.
    /// </summary>
    private int coolDown;

    public ERoyalSkillType skillType => type;

    /// <summary>
    /// Uses left. The battle's display lowers it after a successful use, and the subscription in
    /// Init redraws the button.
    /// </summary>
    public ReactiveProperty<int> skillCount { get; } = new(SndBattleRoyalAttack.UsesOfSkill);

    /// <summary>The picture of a skill.</summary>
    public static string SignOf(ERoyalSkillType type) => type switch
    {
        ERoyalSkillType.MoreObstacles => "royal_most",
        ERoyalSkillType.FewerObstacles => "royal_fewest",
        _ => "royal_first",
    };

    public void Init(Action<UIRoyalSkill> _click, Observable<int> _cool_time)
    {
        button.OnTap(() => _click(this), null, 5);
        _cool_time.Subscribe(left =>
        {
            // Sparkles only as the cool-down runs out with uses left. A first value of 0 finds
            // coolDown at 0 and plays nothing.
            if (coolDown > 0 && left == 0 && skillCount.Value > 0) onFx.Play();
            coolDown = left;
            Refresh();
        }).AddTo(this);
        // A ReactiveProperty sends its current value on subscribing, so the button is drawn at
        // once.
        skillCount.Subscribe(_ => Refresh()).AddTo(this);
    }

    public void PlayShootFx()
    {
        actFx.Play();
        SoundManager.PlayOneShot(ESOUND_EFFECT.perfomance_get_bomb);
    }

    protected override void Build()
    {
        this.Size(140, Height);
        button = this.AddButton("button_secondary").Fill();
        sign = button.AddImage(SignOf(type)).Untouchable().At(-22, 17).Size(56, 56);
        var caption = button.AddLabel("", HudStyles.Caption with { Size = 16, Colour = Colour.White })
            .Along(Edge.Bottom, 26, new Margins(10, 0, 10, 13)).Say($"battle_skill_{(int)type}");
        caption.MinSize = 10;
        skillCountText = button.AddLabel("", HudStyles.Number with { Size = 26 }).At(36, 16).Size(50, 34);
        coolDownCountText = button.AddLabel("", HudStyles.Number with { Size = 40 }).At(-22, 17).Size(80, 50);
        actFx = this.AddSparks(HudSparks.Burst);
        onFx = this.AddSparks(HudSparks.Collect);
    }

    protected override void OnDestroy() => skillCount.Dispose();

    private void Refresh()
    {
        var isLeft = skillCount.Value > 0;
        // With 2 uses and 3 seconds to go, the sign is faint but coloured, with "X2" and "3".
        // Without uses it is faint and grey, and both texts are empty.
        sign.Opacity(isLeft && coolDown == 0 ? 1 : 0.3f);
        sign.Material = new Material { Grey = isLeft ? 0 : 1 };
        skillCountText.Text = isLeft ? "X{0}".With(skillCount.Value) : "";
        coolDownCountText.Text = isLeft && coolDown > 0 ? "{0}".With(coolDown) : "";
    }
}
