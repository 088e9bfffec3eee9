/*
 * Gathers the pictures of the obstacles into one list, while other classes do the drawing.
 * Obstacles that come in several strengths run through a range, where the number goes into the
 * name and is also the hit count given to Looks. The rest are single cells.
 */
namespace GameLib.AssetBuilder.Pictures;

/// <summary>Pictures of the obstacles. Each wears its remaining hits where the player can count them.</summary>
internal static class Obstacles
{
    public static IEnumerable<PictureSource> Pictures() =>
    [
        .. Enumerable.Range(1, 4).SelectMany(hits => BoardPictures.Looks($"Box{hits}", hits, SpeakerBox.Draw)),
        .. Enumerable.Range(1, 2).SelectMany(hits => BoardPictures.Looks($"ButtonPot{hits}", hits, Sweets.DrawJar)),
        .. Enumerable.Range(1, 3).SelectMany(hits => BoardPictures.Looks($"Macaron{hits}", hits, Sweets.DrawMacarons)),
        .. Enumerable.Range(1, 3).SelectMany(hits => BoardPictures.Looks($"PopStar{hits}", hits, PopStars.Draw)),
        .. Enumerable.Range(1, 2).SelectMany(hits => BoardPictures.Looks($"Power{hits}", hits, StageLights.DrawPower)),
        .. Enumerable.Range(1, 3).SelectMany(hits => BoardPictures.Looks($"Chain{hits}", hits, Chains.Draw)),
        .. Enumerable.Range(1, 4).SelectMany(hits => BoardPictures.Looks($"Glass{hits}", hits, Glass.Draw)),
        .. BoardPictures.Looks("Dripper", 4, Coffee.DrawMachine, rows: 2),
        BoardPictures.Cell("Block_Juicy1", Coffee.DrawCup),
        BoardPictures.Cell("Block_Giftbox", GiftBoxes.DrawWhole),
        BoardPictures.Cell("Block_BrokenGiftbox", GiftBoxes.DrawBroken),
        BoardPictures.Cell("Block_Impediment1", canvas => Impediments.Draw(canvas, Palette.Silver)),
        BoardPictures.Cell("Block_Impediment2", canvas => Impediments.Draw(canvas, Palette.Gold)),
        BoardPictures.Cell("Impediment_Chain_Right", canvas => Chains.DrawLinks(canvas, new(74, 100), new(126, 100))),
        BoardPictures.Cell("Impediment_Chain_Top", canvas => Chains.DrawLinks(canvas, new(100, 126), new(100, 74))),
        BoardPictures.Cell("Block_UnlitStage", StageLights.DrawUnlit),
        .. new[] { "Dummy", "PlaceHolder", "Child" }.Select(filler => BoardPictures.Cell($"Block_{filler}", StageLights.DrawHeldPlace)),
    ];
}
