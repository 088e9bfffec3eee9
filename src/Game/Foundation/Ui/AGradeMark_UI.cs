/*
 * Stacks a tinted shadow, the badge, a light, fires and particles, and shows those that a grade
 * has earned. Build creates the layers once; Set only changes their pictures and visibility, so it
 * must run after Build.
 */
namespace GameLib.Foundation;

/// <summary>The badge of a license grade. Higher grades add a glow, fire and sparks.</summary>
public sealed class AGradeMark_UI : UiPart
{
    private const int FirstLit = 4, FirstBurning = 11, FirstSparkling = 14;

    /// <summary>
    /// One colour per grade from FirstBurning on, so the order counts.
    /// </summary>
    private static readonly string[] fireColours = ["#FF8A3C", "#FF4FA0", "#35D7FF", "#FFE27A"];

    private static readonly ParticleRecipe sparks = new()
    {
        Kind = ParticleKind.Loop,
        IsLooping = true,
        IsAdditive = true,
        Count = 8,
        Life = 1.2f,
        Radius = 44,
        Speed = 26,
        Size = 22,
        Turn = 90,
        Colour = Colour.Parse("#FFF3C4"),
    };

    private const float Size = 88;

    private Image img_grade_name = null!, img_grade_mark_main = null!, img_grade_mark_light = null!;
    private Image[] gradeFires = [];
    private Particles gradeParticle = null!;

    public void Set(int _grade)
    {
        var icon = UIIconHelper.instance.GetGradeIcon(_grade);
        // A grade without an icon hides the whole badge and leaves its layers as they were.
        this.Shown(icon != null);
        if (icon == null) return;
        img_grade_name.Picture = img_grade_mark_main.Picture = icon;
        img_grade_mark_light.Shown(_grade >= FirstLit);
        // Grade 11 gives 0 and grade 14 gives 3, the last colour, which higher grades keep. Below
        // 11 the index is negative, so no fire matches.
        var fire = Math.Min(_grade - FirstBurning, gradeFires.Length - 1);
        for (var i = 0; i < gradeFires.Length; i++) gradeFires[i].Shown(i == fire);
        gradeParticle.Object.IsShown = _grade >= FirstSparkling;
    }

    protected override void Build()
    {
        this.Size(Size, Size);
        // Added before the badge so that the fires lie behind it.
        gradeFires = [.. fireColours.Select(colour => this.AddImage("glow").Size(150, 150).Untouchable().Tint(Colour.Parse(colour)))];
        // The shadow is the badge's own picture, tinted dark.
        img_grade_name = this.AddImage(null, "Shadow").Untouchable().At(0, -4).Size(Size, Size).Tint(Colour.Parse("#12063080"));
        img_grade_mark_main = this.AddImage(null, "Badge").Untouchable().Size(Size, Size);
        img_grade_mark_light = this.AddImage("sparkle").At(26, 26).Size(34, 34).Untouchable();
        gradeParticle = this.AddPart(new Particles(sparks, World.Single<Skin>().Picture("sparkle")));
    }
}
