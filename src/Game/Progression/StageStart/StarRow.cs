/*
 * Draws three empty stars with a lit one over each, and setting Lit shows the first so many of the
 * lit ones. Build has to run before Lit is set, since it fills the array.
 */
namespace GameLib.Progression;

/// <summary>A row of three stars, some of which are lit.</summary>
public sealed class StarRow(string lit, string empty, float size) : UiPart
{
    private readonly Image[] stars = new Image[3];

    public int Lit
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < stars.Length; i++) stars[i].Shown(i < value);
        }
    }

    protected override void Build()
    {
        this.Size(size * 3.2f, size);
        for (var i = 0; i < stars.Length; i++)
        {
            // At size 100 the stars sit at -104, 0 and 104.
            var place = this.AddImage(empty).Untouchable().At((i - 1) * size * 1.04f, 0).Size(size, size);
            stars[i] = place.AddImage(lit).Untouchable().Fill().Hidden();
        }
    }
}
