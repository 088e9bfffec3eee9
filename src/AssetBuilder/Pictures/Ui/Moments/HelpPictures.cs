/*
 * Turns short lines of text into the pictures of the help pages. Page makes a round title and the
 * illustrations for a row of the pages table, and Films adds numbered frames of block moves. Both
 * kinds of illustration go through Illustrate, which splits the line at its spaces, measures the
 * things with SizeOf and hands them to Draw from left to right. Draw chooses by the first
 * character, and plain names are looked up among the pictures of other classes.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// The pictures of the help pages: a sign for each topic, and illustrations by the topic's word. An illustration is
/// written as a line of things: "#11/1." is a grid of coloured blocks, "@crown" a medal with a sign, "+" and ">" are what
/// they look like, "*" is a blast, and all else is a picture by its name.
/// </summary>
internal static class HelpPictures
{
    private const int Width = 960, Height = 400;

    /// <summary>
    /// Cell is the largest side of a grid's block, Item the room for a medal, blast or named
    /// picture, Mark the width kept for "+" and "&gt;", and Gap the space between neighbours, all
    /// before Illustrate scales the line.
    /// </summary>
    private const float Cell = 112, Item = 190, Mark = 92, Gap = 26;

    /// <summary>
    /// Id goes into the title's name and Topic into the names of the illustrations. The row's place
    /// sets the colours, so moving a row recolours it. A plain name must be a key of known; a wrong
    /// one throws when the picture is drawn, not when it is listed.
    /// </summary>
    private static readonly (int Id, string Topic, string Sign, string[] Lines)[] pages =
    [
        (1000, "avatar_shop", "@cart", ["@hanger > @cart > @heart", "slot_jacket + slot_pants + slot_shoes"]),
        (1001, "item_shop", "@gift", ["toy_hammer yoyo glove", "token_price > @retry > @gift"]),
        (1002, "support_pack", "support_pack_price", ["support_pack_price > design + fabric_2", "support_pack_price > @star > parts_voucher"]),
        (1003, "wardrobe", "@hanger", ["slot_hair + slot_jacket + slot_shoes", "@dance > den_obtain"]),
        (1004, "license", "@medal", ["@star + @check > @medal", "grade_01 > grade_04 > grade_08"]),
        (1005, "rank", "@trophy", ["@trophy > rankoin", "@star @hanger @bolt"]),
        (1006, "contest", "@heart", ["@hanger > @heart > @crown", "@heart > friend_gift"]),
        (1007, "event_town", "event_ticket", ["event_ticket > @star > friend_gift", "@clock > event_ticket event_ticket event_ticket"]),
        (1008, "star_square", "@friends", ["@friends > heart", "@cart + @crown"]),
        (1009, "tailor_shop", "design", ["design + fabric_1 + requisition > slot_jacket", "slot_pants > fabric_1 fabric_2 fabric_3"]),
        (1010, "pvp", "@bolt", ["@user @bolt @user", "Block_FiveMatch3 > Block_Impediment1"]),
        (1011, "battle_royal", "@trophy", ["@friends > @trophy", "#123/456/213 > #12./4../..."]),
        (1012, "collection", "@album", ["slot_jacket + slot_jacket + slot_jacket > @album", "@album > exp + heart"]),
        (1013, "master_challenge", "master_star", ["@crown > master_star", "@calendar > master_star master_star master_star"]),
        (2001, "three_match", "Block_Norm1", ["#111 > *"]),
        (2002, "perf_skill", "skill_on_1", ["#111 > skill_on_1 > Block_Square1", "skill_on_1 skill_on_2 skill_on_3"]),
        (2003, "dance_card", "Soul_Type_1", ["Soul_Type_1 Soul_Type_3 Soul_Type_4 > @dance", "@dance > exp"]),
        (2004, "square", "Block_Square4", ["Block_Square4 > *"]),
        (2005, "line", "Block_HCross1", ["Block_HCross1 Block_VCross4"]),
        (2006, "five_match", "Block_FiveMatch3", ["Block_FiveMatch3 > *"]),
        (2007, "rainbow", "Block_Rainbow", ["Block_Rainbow + Block_Norm3 > *"]),
        (2008, "square_mix", "Block_Square5", ["Block_Square4 + Block_HCross1 > *", "Block_Square4 + Block_Square5 > * * *"]),
        (2009, "line_mix", "Block_VCross4", ["Block_HCross1 + Block_VCross4 > *", "Block_HCross1 + Block_FiveMatch3 > * *"]),
        (2010, "five_match_mix", "Block_FiveMatch5", ["Block_FiveMatch3 + Block_FiveMatch5 > *", "Block_FiveMatch3 + Block_Square4 > *"]),
        (2011, "rainbow_mix", "Block_Rainbow", ["Block_Rainbow + Block_FiveMatch3 > Block_FiveMatch3 *", "Block_Rainbow + Block_Rainbow > * * *"]),
        (2012, "npc_battle", "@bolt", ["@user @bolt @star", "@bolt > Block_Box2"]),
        (2013, "hammer", "toy_hammer", ["toy_hammer > Block_Box2 > *"]),
        (2014, "yoyo", "yoyo", ["yoyo > #121/434/565 > #1.1/.../5.5"]),
        (2015, "glove", "glove", ["glove > #121/434/565 > *"]),
    ];

    /// <summary>Lessons in which blocks move, picture by picture.</summary>
    internal static readonly (string Topic, string[] Pictures)[] Films =
    [
        ("three_match", ["#4512/1136/2545", "#4532/1116/2545", "#4532/...6/2545", "#...2/4536/2545"]),
        ("square", ["#4342/4453/1562", "#4432/4453/1562", "#.S32/..53/1562"]),
        ("line", ["#4512/1131/2545", "#4532/1111/2545", "#4532/..V./2545"]),
        ("five_match", ["#3533/1362/2341", "#5333/1362/2341", "#5F../1.62/2.41"]),
        ("rainbow", ["#45213/22122/13645", "#45113/22222/13645", "#45113/..R../13645"]),
    ];

    /// <summary>
    /// Letters that stand for special blocks in a grid. A sign that is missing here is put behind
    /// "Block_Norm", so '4' gives "Block_Norm4".
    /// </summary>
    private static readonly Dictionary<char, string> bombs = new() { ['S'] = "Block_Square4", ['V'] = "Block_VCross1", ['F'] = "Block_FiveMatch3", ['R'] = "Block_Rainbow" };

    /// <summary>
    /// Built once from the other classes' lists. Where two pictures share a name the earlier list
    /// wins, and without DistinctBy the repeated key would make ToDictionary throw.
    /// </summary>
    private static readonly Dictionary<string, PictureSource> known =
        BoardPictures.All.Concat(RewardPictures.All).Concat(MissionPictures.All).Concat(GradePictures.All).Concat(ItemPanelPictures.All)
            .DistinctBy(static picture => picture.Name).ToDictionary(static picture => picture.Name);

    /// <summary>
    /// The frames of a film get the fixed colour 3, so the glow behind the blocks stays the same
    /// from frame to frame.
    /// </summary>
    public static IEnumerable<PictureSource> All =>
    [
        .. pages.SelectMany(Page),
        .. Films.SelectMany(static film => film.Pictures.Select((line, number) =>
            new PictureSource("img_help", $"vod_help_depend_{film.Topic}_01_{number + 1}", Width, Height, canvas => Illustrate(canvas, line, 3)))),
    ];

    /// <summary>The name of the picture that a sign in a grid stands for.</summary>
    internal static string BlockOf(char sign) => bombs.GetValueOrDefault(sign, $"Block_Norm{sign}");

    /// <summary>
    /// The title takes the colour at the row's index, and each further illustration starts one
    /// colour later. Numbers have two digits, as in "img_help_depend_rank_01".
    /// </summary>
    private static IEnumerable<PictureSource> Page((int Id, string Topic, string Sign, string[] Lines) page, int index) =>
    [
        new("img_help", $"img_help_title_{page.Id}", 200, 200, canvas => Draw(canvas, page.Sign, 100, 100, Palette.Blocks[index % Palette.Blocks.Count])),
        .. page.Lines.Select((line, number) => new PictureSource(
            "img_help", $"img_help_depend_{page.Topic}_{number + 1:00}", Width, Height, canvas => Illustrate(canvas, line, index + number))),
    ];

    private static void Illustrate(SKCanvas canvas, string line, int colour)
    {
        using var plate = Shapes.Box(4, 4, Width - 4, Height - 4, 48);
        PanelPictures.Ground(canvas, plate, new(0xFF6A44CC), new(0xFF3D2190), new(0xFF2B1466));
        canvas.Spot(Width / 2f, Height / 2f, 330, Palette.Blocks[colour % Palette.Blocks.Count].Base.WithAlpha(70));
        // Things must be parted by exactly one space: two in a row would give an empty thing, and
        // SizeOf reads its first character.
        var things = line.Split(' ');
        var width = things.Sum(SizeOf) + Gap * (things.Length - 1);
        canvas.Translate(Width / 2f, Height / 2f);
        canvas.Scale(Math.Min(1.15f, (Width - 80) / width));
        var x = -width / 2;
        foreach (var thing in things)
        {
            // Here x is the left edge of the thing, while Draw wants its middle.
            Draw(canvas, thing, x + SizeOf(thing) / 2, 0, Palette.Blocks[colour++ % Palette.Blocks.Count]);
            x += SizeOf(thing) + Gap;
        }
    }

    /// <summary>
    /// Must tell the same kinds apart as Draw, or things would overlap. A grid's width comes from
    /// its first row, so rows should be equally long: "#111" has cells of 112 and is 336 wide,
    /// while three rows of three have cells of 310 / 3 and are 310 wide.
    /// </summary>
    private static float SizeOf(string thing) => thing[0] switch
    {
        '#' => CellOf(thing) * thing[1..].Split('/')[0].Length,
        '+' or '>' => Mark,
        _ => Item,
    };

    /// <summary>The size of a grid's cells. High grids have smaller ones.</summary>
    private static float CellOf(string grid) => Math.Min(Cell, 310f / grid.Split('/').Length);

    /// <summary>
    /// The point x, y is the middle of the thing. The tint matters for medals; the other kinds
    /// bring their own colours.
    /// </summary>
    private static void Draw(SKCanvas canvas, string thing, float x, float y, Tint tint)
    {
        switch (thing[0])
        {
            case '#':
                Grid(canvas, thing, x, y);
                break;
            case '@':
                canvas.Save();
                // Medal draws around (100, 100), so the origin is moved by that much to bring its
                // middle to x, y.
                canvas.Translate(x - 100, y - 100);
                Medal(canvas, thing[1..], tint);
                canvas.Restore();
                break;
            case '+':
                Sign(canvas, Outline.Pen("M-26 0 L26 0 M0 -26 L0 26", 18).At(x, y));
                break;
            case '>':
                Sign(canvas, Outline.Pen("M-34 0 L30 0 M4 -30 L34 0 L4 30", 18).At(x, y));
                break;
            case '*':
                Burst(canvas, x, y);
                break;
            default:
                Put(canvas, thing, x, y, Item);
                break;
        }
    }

    private static void Grid(SKCanvas canvas, string thing, float x, float y)
    {
        var rows = thing[1..].Split('/');
        var cell = CellOf(thing);
        for (var row = 0; row < rows.Length; row++)
        {
            for (var column = 0; column < rows[row].Length; column++)
            {
                // The middle of the cell, counted from the middle of the grid: three columns lie
                // at -1, 0 and 1 cells, two at -0.5 and 0.5. Dividing by 2f keeps the halves.
                var (left, top) = (x + (column - (rows[row].Length - 1) / 2f) * cell, y + (row - (rows.Length - 1) / 2f) * cell);
                using var ground = Shapes.Box(left - cell * 0.48f, top - cell * 0.48f, left + cell * 0.48f, top + cell * 0.48f, 16);
                canvas.Fill(ground, new SKColor(0x70100730));
                var block = rows[row][column];
                // A dot leaves the bare ground, which is how a film shows blocks that have gone.
                if (block != '.') Put(canvas, BlockOf(block), left, top, cell * 0.94f);
            }
        }
    }

    /// <summary>
    /// Takes over the path and disposes it, so a caller must hand in a fresh one and not use it
    /// afterwards. The dark stroke goes first, so that the fill covers its inner half.
    /// </summary>
    private static void Sign(SKCanvas canvas, SKPath sign)
    {
        canvas.Stroke(sign, Palette.Night, 12);
        canvas.Drop(sign, SKColors.White, Palette.NeonAmber);
        sign.Dispose();
    }

    private static void Burst(SKCanvas canvas, float x, float y)
    {
        canvas.Spot(x, y, 130, new(0xFFFF8A3A));
        using var flash = Shapes.Star(x, y, 98, 54, 11, 6);
        canvas.Candy(flash, Palette.Orange, 10, 0.4f);
        using var core = Shapes.Star(x, y, 62, 35, 9, 5);
        canvas.Drop(core, SKColors.White, Palette.Yellow.Light, Palette.Yellow.Base);
        canvas.Sparkle(x + 76, y - 74, 28);
        canvas.Sparkle(x - 84, y + 64, 20);
    }

    /// <summary>
    /// Scales by the longer side, so the picture keeps its proportions and fits a square of the
    /// given size: one of 200 by 200 at size 190 is scaled by 0.95.
    /// </summary>
    private static void Put(SKCanvas canvas, string name, float x, float y, float size)
    {
        var picture = known[name];
        canvas.Place(picture, x, y, size / Math.Max(picture.Width, picture.Height));
    }

    /// <summary>
    /// Draws in a square of 200 from the canvas's origin, so a caller moves the canvas first. The
    /// glyph's point (50, 50) lands in the middle of the disc, as 38 + 50 * 1.24 = 100.
    /// </summary>
    public static void Medal(SKCanvas canvas, string sign, Tint tint)
    {
        using var disc = Shapes.Circle(100, 100, 88);
        canvas.Candy(disc, tint, 10, 0.8f);
        Emblems.Raise(canvas, GlyphPictures.Get(sign).At(38, 38, 1.24f), tint);
    }
}
