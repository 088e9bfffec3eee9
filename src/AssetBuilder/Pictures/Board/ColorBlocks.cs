/*
 * Lists the pictures that exist once per block colour, then the single rainbow block. Pictures is
 * an iterator: it pairs a name with a drawing action and leaves the painting to BlockFaces, Bombs
 * and Capsules.
 */
namespace GameLib.AssetBuilder.Pictures;

/// <summary>Everything that comes in the six colours: plain blocks, their bombs and the capsules around them.</summary>
internal static class ColorBlocks
{
    public static IEnumerable<PictureSource> Pictures()
    {
        for (var index = 1; index <= BlockFaces.Count; index++)
        {
            // A for loop has one variable for all its rounds. Without this copy, an action run
            // after the loop would see Count + 1 as its colour.
            var color = index;
            yield return BoardPictures.Cell($"Block_Norm{color}", canvas => BlockFaces.Draw(canvas, color));
            yield return BoardPictures.Cell($"Block_HCross{color}", canvas => Bombs.DrawLine(canvas, color, upright: false));
            yield return BoardPictures.Cell($"Block_VCross{color}", canvas => Bombs.DrawLine(canvas, color, upright: true));
            yield return BoardPictures.Cell($"Block_Square{color}", canvas => Bombs.DrawSquare(canvas, color));
            yield return BoardPictures.Cell($"Block_FiveMatch{color}", canvas => Bombs.DrawFiveMatch(canvas, color));
            yield return BoardPictures.Cell($"Block_HalfCapsule{color}", canvas => Capsules.Draw(canvas, color, whole: false));
            // The capsule is whole at 2 hits, and any other count draws it without its dome.
            foreach (var look in BoardPictures.Looks($"WholeCapsule{color}", 2, (canvas, hits) => Capsules.Draw(canvas, color, hits == 2)))
                yield return look;
        }
        yield return BoardPictures.Cell("Block_Rainbow", Bombs.DrawRainbow);
    }
}
