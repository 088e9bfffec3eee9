using System.Globalization;
using System.Numerics;

namespace GameLib.App;

/// <summary>A number in the game's large painted digits.</summary>
public sealed class UIImageFontCounter(int places) : UiPart
{
    private const float DigitWidth = 40;

    private readonly Image[] countNumberImageRenderer = new Image[places];

    /// <summary>Where the counter stands, by the number of digits; empty to leave it where it is.</summary>
    public Vector2[] length_pos { get; init; } = [];

    public void SetValue(int pValue)
    {
        var digits = Math.Max(0, pValue).ToString(CultureInfo.InvariantCulture);
        for (var i = 0; i < places; i++)
        {
            countNumberImageRenderer[i].Shown(i < digits.Length);
            if (i < digits.Length) countNumberImageRenderer[i].Picture = World.Single<Skin>().Picture($"digit_{digits[i]}");
        }
        if (length_pos.Length > 0) Box.Offset = length_pos[Math.Min(digits.Length, length_pos.Length) - 1];
    }

    protected override void Build()
    {
        for (var i = 0; i < places; i++) countNumberImageRenderer[i] = this.AddImage("digit_0").Untouchable().At(Anchor.Left, i * DigitWidth, 0).Hidden();
    }
}
