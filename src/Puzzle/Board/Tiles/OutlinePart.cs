/*
 * Numbers the lines for OutlineTile, which uses each value as an index and its name in the
 * picture's name.
 */
namespace GameLib.Puzzle;

/// <summary>The twenty lines that a rim piece may show.</summary>
public enum OutlinePart
{
    topLongLine, bottomLongLine, leftLongLine, rightLongLine,
    /// <summary>
    /// ShowCorner adds 0 to 3 to a corner's first part, so each four must keep this order.
    /// </summary>
    topLeftHShortLine, topLeftVShortLine, topLeftOutCurve, topLeftInCurve,
    topRightHShortLine, topRightVShortLine, topRightOutCurve, topRightInCurve,
    bottomLeftHShortLine, bottomLeftVShortLine, bottomLeftOutCurve, bottomLeftInCurve,
    bottomRightHShortLine, bottomRightVShortLine, bottomRightOutCurve, bottomRightInCurve,
}
