using GameLib.Puzzle;

namespace GameLib.DevTools;

/// <summary>Draws a number in pictures of digits.</summary>
public sealed class NumberExample : Component
{
    private SpriteNumberRenderer digits = null!;

    public int number { get; set; }

    /// <summary>Draws the number that the component was given, whatever is passed here.</summary>
    public void SetNumber(int _) => digits.RenderNumber(number);

    protected override void OnWake() => digits = Object.GetOrAdd<SpriteNumberRenderer>();

    protected override void OnStart() => SetNumber(number);
}
