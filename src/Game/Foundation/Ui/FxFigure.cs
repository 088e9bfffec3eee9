using System.Text.Json.Serialization;

namespace GameLib.Foundation;

[JsonConverter(typeof(JsonStringEnumConverter<FxFigure>))]
public enum FxFigure
{
    None,

    /// <summary>A bolt of lightning, see <c>FxBolt</c>.</summary>
    Bolt,

    /// <summary>A number, see <c>FxScoreText</c>.</summary>
    Score,

    /// <summary>Two blocks that melt into one, side by side or one above the other, see <c>BombMixFx</c>.</summary>
    Pair,
    PairUpright,
}
