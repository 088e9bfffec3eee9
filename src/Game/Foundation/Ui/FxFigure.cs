using System.Text.Json.Serialization;

namespace GameLib;

[JsonConverter(typeof(JsonStringEnumConverter<FxFigure>))]
public enum FxFigure
{
    None,

    /// <summary>A bolt of lightning, see <see cref="FxBolt"/>.</summary>
    Bolt,

    /// <summary>A number, see <see cref="FxScoreText"/>.</summary>
    Score,

    /// <summary>Two blocks that melt into one, side by side or one above the other, see <see cref="BombMixFx"/>.</summary>
    Pair,
    PairUpright,
}
