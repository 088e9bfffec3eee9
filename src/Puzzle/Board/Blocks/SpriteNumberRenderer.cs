/*
 * Keeps one sprite per digit, reuses them between calls and lays them out by picture width around
 * the object's centre.
 */
namespace GameLib.Puzzle;

/// <summary>A number in digits of the board's own lettering, centred on its object.</summary>
public sealed class SpriteNumberRenderer : Component
{
    private readonly List<Sprite> numbers = [];

    public void RenderNumber(int _num)
    {
        // A negative number leaves the previous digits standing.
        if (_num < 0) return;
        var digits = $"{_num}";
        while (numbers.Count < digits.Length) numbers.Add(new SceneObject("Digit", Object).Add(new Sprite { Order = 1 }));
        while (numbers.Count > digits.Length)
        {
            numbers[^1].Object.Destroy();
            numbers.RemoveAt(numbers.Count - 1);
        }
        for (var i = 0; i < digits.Length; i++) numbers[i].Picture = BoardArt.Picture($"Digit_{digits[i]}");
        // Two digits 0.5 wide start at -0.5 and get their centres at -0.25 and 0.25.
        var left = numbers.Sum(Width) * -0.5f;
        foreach (var number in numbers)
        {
            number.Object.LocalPosition = new(left + Width(number) * 0.5f, 0, 0);
            left += Width(number);
        }
    }

    /// <summary>
    /// A digit without a picture takes no room.
    /// </summary>
    private static float Width(Sprite digit) => (digit.Picture?.Size.X ?? 0) / Sprite.PixelsPerUnit;
}
