/*
 * Draws what the shop shows: package icons, small icons that link to a package, and tabs and
 * backgrounds for event packs. All lists them by number. Package lays out a table of things by
 * their middles, while Put places an icon by its top left corner and leaves the drawing to
 * RewardPictures. Heap is a looser pile for other classes, such as the leaflets, and grows with
 * the package's number.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The pictures of packages on sale, by their numbers.</summary>
internal static class ShopPictures
{
    /// <summary>A thing in a picture: its icon, its middle, its size, and how it leans.</summary>
    private readonly record struct Thing(string Icon, float X, float Y, float Scale = 1, float Angle = 0);

    /// <summary>The things in each package, by its number from 1, from back to front.</summary>
    private static readonly Thing[][] packages =
    [
        [new("friend_gift", 172, 128, 1.1f), new("toy_hammer", 252, 176, 0.92f, 14), new("toy_hammer", 104, 178, 0.92f, -22), new("token_price", 180, 232, 0.62f)],
        [new("yoyo", 130, 120, 0.95f, -12), new("yoyo", 232, 128, 0.95f, 12), new("yoyo", 180, 186, 1.05f), new("token_price", 278, 226, 0.5f)],
        [new("glove", 116, 124, 0.95f, -18), new("glove", 246, 124, 0.95f, 18), new("glove", 180, 172, 1.15f), new("token_price", 88, 226, 0.55f)],
        [new("style_pack_price", 100, 150, 0.95f, -16), new("style_pack_price", 260, 150, 0.95f, 16), new("style_pack_price", 180, 142, 1.15f),
            new("token_price", 126, 236, 0.6f), new("token_price", 238, 236, 0.6f)],
        [new("style_pack_price", 112, 140, 1, -18), new("style_pack_price", 248, 140, 1, 18), new("style_pack_price", 180, 148, 1.2f)],
        [new("support_pack_price", 78, 160, 0.85f, -24), new("support_pack_price", 282, 160, 0.85f, 24), new("support_pack_price", 128, 144, 0.95f, -12),
            new("support_pack_price", 232, 144, 0.95f, 12), new("support_pack_price", 180, 152, 1.1f)],
        [new("heart", 92, 176, 0.72f, -16), new("heart", 268, 176, 0.72f, 16), new("heart", 180, 132, 1.2f), new("heart", 140, 232, 0.5f, -8), new("heart", 224, 234, 0.44f, 10)],
        [new("den_obtain", 110, 130, 0.95f), new("den_obtain", 250, 130, 0.95f), new("den_obtain", 180, 190, 1.2f), new("token_price", 72, 226, 0.5f, -10), new("token_price", 290, 226, 0.5f, 10)],
        [new("design", 180, 92, 0.95f, 8), new("friend_gift", 180, 176, 1.25f)],
        [new("fabric_1", 100, 134, 0.9f, -16), new("fabric_2", 260, 134, 0.9f, 16), new("fabric_3", 180, 112, 0.95f), new("fabric_box", 180, 196, 1.05f)],
        [new("heart", 92, 196, 0.75f, -14), new("event_ticket", 268, 196, 0.8f, 14), new("vip_path_ticket", 180, 136, 1.35f, -6)],
    ];

    /// <summary>
    /// Stands apart from the numbered list, which must stay shorter than 20 or two pictures would
    /// get the same name.
    /// </summary>
    private const int BattlePass = 20;

    /// <summary>
    /// Listed from back to front, like the things in the other packages.
    /// </summary>
    private static readonly Thing[] battlePass =
        [new("toy_hammer", 96, 128, 0.95f, -22), new("glove", 264, 128, 0.95f, 18), new("token_price", 180, 116, 1), new("fabric_1", 124, 214, 0.7f, -10), new("yoyo", 236, 212, 0.8f, 10)];

    /// <summary>
    /// The package's number, used in the name, with the icon that is the main thing in that
    /// package.
    /// </summary>
    private static readonly (int Package, string Icon)[] links = [(2, "yoyo"), (3, "glove"), (4, "style_pack_price")];

    /// <summary>The size at which icons are drawn. They are 200 wide, and three of them must fit side by side.</summary>
    private const float IconShare = 0.85f;

    private const int TabWidth = 500, TabHeight = 212;

    /// <summary>
    /// Matched by position with the packs 103, 104 and 105 in All, so both lists must keep the same
    /// order and length.
    /// </summary>
    private static readonly Action<SKCanvas>[] places = [StarSquare.Draw, GoldenHall.Draw, FunFair.Draw];

    /// <summary>
    /// Taken in turn by the remainder of 4, here and in Heap, so a change in their count has to be
    /// made in those places too.
    /// </summary>
    private static readonly Tint[] tints = [Palette.Pink, Palette.Blue, Palette.Purple, Palette.Orange];

    public static IEnumerable<PictureSource> All =>
    [
        .. packages.Select((things, i) => new PictureSource("img_iap_icon", $"img_package_{i + 1}", 360, 300, canvas => Package(canvas, tints[i % 4], things))),
        new("img_iap_icon", $"img_package_{BattlePass}", 360, 300, canvas => Package(canvas, Palette.Purple, battlePass)),
        .. links.Select(static link => new PictureSource("img_iap_icon", $"img_relay_package_unit_{link.Package}", 200, 200, canvas =>
        {
            // The glow first, then the main icon, then the token over its lower right corner: the
            // token's square runs from 108 to 200 across.
            canvas.Spot(100, 100, 98, Palette.Orange.Base.WithAlpha(150), SKBlendMode.SrcOver);
            Put(canvas, link.Icon, 16, 4, 0.78f);
            Put(canvas, "token_price", 108, 104, 0.46f);
        })),
        .. new[] { 103, 104, 105 }.SelectMany((pack, index) => new PictureSource[]
        {
            new("img_event_pack", $"img_tab_on_event_pack_{pack}", TabWidth, TabHeight, canvas => Tab(canvas, ButtonPictures.Pink, index, 1)),
            new("img_event_pack", $"img_tab_off_event_pack_{pack}", TabWidth, TabHeight, canvas => Tab(canvas, ButtonPictures.Grey, index, 0.45f)),
            new("img_event_pack", $"img_bg_event_pack_{pack}", 1280, 720, canvas =>
            {
                canvas.Save();
                // Half size brings scenery of 2560 across to the picture's 1280.
                canvas.Scale(0.5f);
                places[index](canvas);
                canvas.Restore();
            }),
        }),
    ];

    /// <summary>A gift among the things that the package brings; larger packages bring more.</summary>
    public static void Heap(SKCanvas canvas, int package)
    {
        // The calls run from back to front, so the gift partly hides the packs behind it. Package
        // 1 has the gift, the token and den_obtain; 2 adds den_price, 3 the style pack, and 4 and
        // above the heart.
        canvas.Save();
        canvas.Spot(180, 150, 150, tints[package % 4].Base.WithAlpha(150), SKBlendMode.SrcOver);
        if (package > 2)
            Put(canvas, "style_pack_price", 226, 26, 0.72f);
        if (package > 1)
            Put(canvas, "den_price", 20, 40, 0.66f);
        Put(canvas, "friend_gift", 80, 34, 1);
        Put(canvas, "token_price", 18, 152, 0.68f);
        Put(canvas, "den_obtain", 206, 142, 0.74f);
        if (package > 3)
            Put(canvas, "heart", 128, 192, 0.5f);
        canvas.Restore();
    }

    /// <summary>
    /// Things are painted in the order of the table, so a later one covers an earlier one.
    /// </summary>
    private static void Package(SKCanvas canvas, Tint light, Thing[] things)
    {
        canvas.Spot(180, 150, 150, light.Base.WithAlpha(170), SKBlendMode.SrcOver);
        foreach (var thing in things)
        {
            const float half = 100;
            canvas.Save();
            canvas.Translate(thing.X, thing.Y);
            // The turn comes after the move, so a thing leans about its own middle and not about
            // the picture's corner.
            canvas.RotateDegrees(thing.Angle);
            // Put wants the top left corner, so the icon is shifted back by half its drawn size. A
            // scale of 1.1 gives 100 * 1.1 * 0.85 = 93.5, and the icon is 187 wide.
            Put(canvas, thing.Icon, -half * thing.Scale * IconShare, -half * thing.Scale * IconShare, thing.Scale * IconShare);
            canvas.Restore();
        }
    }

    /// <summary>
    /// The icon's top left corner goes to x, y. The canvas comes back as it was, so calls can
    /// follow one another freely.
    /// </summary>
    private static void Put(SKCanvas canvas, string icon, float x, float y, float scale)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        RewardPictures.Draw(canvas, icon);
        canvas.Restore();
    }

    /// <summary>The tab of a pack: the place that the pack is named after, with room for the name.</summary>
    private static void Tab(SKCanvas canvas, Tint tint, int index, float light)
    {
        // The light is 1 for the chosen tab and 0.45 for the others; it sets how dark the veil
        // over the scenery is.
        ButtonPictures.Face(canvas, TabWidth, TabHeight, 44, 10, tint);
        using var window = Shapes.Box(18, 16, TabWidth - 18, TabHeight - 26, 32);
        canvas.Save();
        canvas.ClipPath(window, antialias: true);
        // Lifts the scenery by 46 of the tab's own units, as the move comes before the scale. The
        // scale fits a width of 2560 to the tab.
        canvas.Translate(0, -46);
        canvas.Scale(TabWidth / 2560f);
        places[index](canvas);
        canvas.Restore();
        // The veil is darker at the bottom. Its opacity runs from 50 to 185 when the light is 1,
        // and from about 116 to 212 when it is 0.45.
        canvas.Drop(window, Palette.Night.WithAlpha((byte)(170 - 120 * light)), Palette.Night.WithAlpha((byte)(235 - 50 * light)));
        canvas.Lining(window, tint.Light.WithAlpha(200), 4, 0);
        // Painted after the veil, so that the icon is equally bright on both kinds of tab.
        Put(canvas, "style_pack_price", 26, 22, 0.8f);
    }
}
