namespace GameLib.AssetBuilder.Pictures;

internal static class ColorBlocks
{
    public static IEnumerable<PictureSource> Pictures()
    {
        for (var color = 1; color <= BlockColors.Count; color++)
        {
            var (shape, tint) = (BlockColors.Outline(color), BlockColors.Tint(color));
            yield return BoardPictures.Cell($"Block_Norm{color}", canvas => canvas.Candy(shape, tint));
        }
    }
}
