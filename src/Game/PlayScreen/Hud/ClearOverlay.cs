/*
 * Stacks turning rays, three bursts of confetti and a large word, all built once. A timeline that
 * plays on show moves the rays and the word, which it finds by the names given in Build, while the
 * confetti follows its own recipe.
 */
using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>The word that ends a play well, in a rain of confetti. It is over when the last piece has fallen.</summary>
public sealed class ClearOverlay(string word) : UiPart
{
    /// <summary>When the word strikes the screen.</summary>
    private const float LandingSeconds = 0.18f;

    /// <summary>
    /// The delay holds the burst back until the word lands; a life of 1.9 seconds from then ends at
    /// 2.08, just before the word has faded at 2.1.
    /// </summary>
    private static readonly ParticleRecipe confetti = new()
    {
        Texture = "petal",
        Count = 60,
        Delay = LandingSeconds,
        Life = 1.9f,
        Variety = 0.25f,
        Speed = 900,
        Drag = 0.88f,
        Gravity = 420,
        Radius = 60,
        Size = 30,
        EndSize = 20,
        Turn = 420,
        Colour = Colour.Parse("#FFD66B"),
        EndColour = Colour.Parse("#FF5FA200"),
    };

    private static readonly Timeline show = new()
    {
        Tracks =
        [
            new("Rays", new MoveClip { Angle = new(new(0, 0), new(2.2f, 40)), Opacity = new(new(0, 0), new(0.3f, 0.5f), new(1.7f, 0.5f), new(2.1f, 0)) }),
            new("Word", new MoveClip
            {
                Scale = new(new(0, 1), new(0.5f, 1), new(1.8f, 1.05f), new(2.1f, 1.5f, Ease.InQuad)),
                Opacity = new(new(0, 1), new(1.8f, 1), new(2.1f, 0)),
            }),
        ],
    };

    protected override void Build()
    {
        this.AddBox("Rays").AddImage("rays").Untouchable().Size(900, 900);
        AddConfetti("#FFD66B", "petal");
        AddConfetti("#49E6FF", "star");
        AddConfetti("#FF8FD0", "heart");
        this.AddPart(new BigWord(word, 1.25f), "Word");
        Object.Add(new TimelinePlayer { Timeline = show, PlaysOnShow = true });
    }

    /// <summary>
    /// Replaces the recipe's texture and both its colours. The end colour is the same colour with
    /// zero alpha, so pieces fade out without changing hue.
    /// </summary>
    private void AddConfetti(string colour, string shape) =>
        this.AddSparks(confetti with { Texture = shape, Colour = Colour.Parse(colour), EndColour = Colour.Parse(colour) with { W = 0 } }, true);
}
