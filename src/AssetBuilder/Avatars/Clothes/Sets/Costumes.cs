/*
 * Dresses a physique in whole sets by joining the pieces of separately made garments into one new
 * list. Garments know nothing of each other here, so a set matches only because its colours are
 * repeated from call to call.
 */
namespace GameLib.AssetBuilder.Avatars;

/// <summary>Sets that are put together from pieces of the wardrobe.</summary>
internal static class Costumes
{
    /// <summary>Plain grey for the dance studio, and a natural head of hair.</summary>
    public static List<Piece> Practice(Physique physique, Func<HairColours, List<Piece>> hair, uint main, uint second)
    {
        // Hoodie and joggers share these dyes, whose white trims don't shine, as neon stays 0. The
        // shoes take the main colour as their trim.
        var cloth = Dyes.Of(main, second, 0xFFFFFF, 0xFFFFFF);
        return
        [
            .. hair(HairColours.Of(0x4B2A22, 0x7A4630, 0xA9683F)),
            .. Hoodie.Sew(physique, cloth).Pieces,
            .. Joggers.Sew(physique, cloth).Pieces,
            .. HighTops.Make(Dyes.Of(0xF4F2FF, 0xFFFFFF, main, 0xFFFFFF)).Pieces,
        ];
    }

    /// <summary>
    /// Hood and hoodie are made apart, so a new main colour in place of 0xF28A3C has to go into
    /// both.
    /// </summary>
    public static List<Piece> Fox(Physique physique) =>
    [
        .. Hoods.Make(Dyes.Of(0xF28A3C, 0xFFF3DC, 0xFFF3DC, 0xFFFFFF), HairColours.Of(0x4B2A22, 0x7A4630, 0xA9683F), Hoods.Fox, hasFace: false),
        .. Hoodie.Sew(physique, Dyes.Of(0xF28A3C, 0xB8542A, 0xFFF3DC, 0xFFFFFF), isHoodUp: true).Pieces,
    ];

    /// <summary>
    /// The hood's trim, 0xFF9CC4, returns as the hoodie's second cloth.
    /// </summary>
    public static List<Piece> Bunny(Physique physique) =>
    [
        .. Hoods.Make(Dyes.Of(0xFFF4FA, 0xFFC4DC, 0xFF9CC4, 0xFFFFFF), HairColours.Of(0x8A55C8, 0xB98AF0, 0xFFC0EC), Hoods.Rabbit, hasFace: false),
        .. Hoodie.Sew(physique, Dyes.Of(0xFFF4FA, 0xFF9CC4, 0x9A62E8, 0xFFFFFF), isHoodUp: true).Pieces,
    ];

    /// <summary>Black with seams of light.</summary>
    public static List<Piece> NeonStar(Physique physique) =>
    [
        .. StageJacket.Sew(physique, Dyes.Of(0x2A2440, 0x4FE8F5, 0x4FE8F5, 0x4A4270)).Pieces,
        .. Leathers.Sew(physique, Dyes.Of(0x2A2440, 0x4A4270, 0x4FE8F5, 0xA9A4E0, 0.7f)).Pieces,
        .. Boots.Make(Dyes.Of(0x2A2440, 0x4A4270, 0x4FE8F5, 0xFFFFFF, 0.7f), 0.025f).Pieces,
    ];

    /// <summary>
    /// Keeps the base 0x2A2440 of NeonStar, with 0xFF7FD0 for 0x4FE8F5 and a skirt for the
    /// leathers. Skirt and boots get a neon of 0.7, while the jacket's stays 0.
    /// </summary>
    public static List<Piece> GalaxyStar(Physique physique) =>
    [
        .. StageJacket.Sew(physique, Dyes.Of(0x2A2440, 0xFF7FD0, 0xFF7FD0, 0x5A4A80)).Pieces,
        .. RuffledSkirt.Sew(physique, Dyes.Of(0x2A2440, 0x3E3068, 0xFF7FD0, 0x5A3FB8, 0.7f), hasStars: true).Pieces,
        .. Boots.Make(Dyes.Of(0x2A2440, 0x4A4270, 0xFF7FD0, 0xFFFFFF, 0.7f), 0.035f).Pieces,
    ];
}
