using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>A word in large letters that bursts onto the screen when its object is shown, and goes by itself.</summary>
public sealed class Shout(string picture, float size = 1, string sparks = "star") : UiPart
{
    private const float Seconds = 1.15f;

    private static readonly Timeline burst = new()
    {
        Tracks =
        [
            new("Word", new MoveClip
            {
                Scale = new(new(0, 0.2f), new(0.2f, 1.12f, Ease.OutQuad), new(0.32f, 1, Ease.InOutSine), new(0.85f, 1.04f), new(Seconds, 1.5f, Ease.InQuad)),
                Angle = new(new(0, -8), new(0.24f, 0, Ease.OutBack)),
                Opacity = new(new(0, 0), new(0.08f, 1), new(0.85f, 1), new(Seconds, 0)),
            }),
        ],
    };

    protected override void Build()
    {
        this.Hidden();
        this.AddSparks(new ParticleRecipe
        {
            Texture = sparks,
            Count = 26,
            Life = Seconds,
            Variety = 0.3f,
            Speed = 560 * size,
            Drag = 0.94f,
            Gravity = 260,
            Radius = 120 * size,
            Size = 34,
            EndSize = 6,
            Turn = 260,
            Colour = Colour.Parse("#FFE48A"),
            EndColour = Colour.Parse("#FF5FA200"),
        }, true);
        this.AddBox("Word").AddImage(picture).Untouchable().Scale(size);
        this.PassWith(burst);
    }
}
