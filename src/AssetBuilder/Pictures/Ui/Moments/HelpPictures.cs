using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The pictures of the help pages: a sign for each topic, and an illustration by the topic's word.</summary>
internal static class HelpPictures
{
    private static readonly (int Id, string Topic, string Sign)[] Screens =
    [
        (1000, "avatar_shop", "cart"), (1001, "item_shop", "gift"), (1002, "support_pack", "star"), (1003, "wardrobe", "hanger"),
        (1004, "license", "quest"), (1005, "rank", "crown"), (1006, "contest", "heart"), (1007, "event_town", "calendar"),
        (1008, "star_square", "dance"), (1009, "tailor_shop", "edit"), (1010, "pvp", "bolt"), (1011, "battle_royal", "trophy"),
        (1012, "collection", "check"), (1013, "master_challenge", "crown"),
    ];

    /// <summary>Blocks that lie in a grid, row by row, and what they turn into.</summary>
    private static readonly (int Id, string Topic, string[] Rows, string Result)[] Puzzles =
    [
        (2001, "three_match", ["111"], "word"),
        (2002, "perf_skill", ["4"], "skill_on_1"),
        (2003, "dance_card", ["Soul_Type_1", "Soul_Type_3", "Soul_Type_4"], "dance"),
        (2004, "square", ["44", "44"], "Block_Square4"),
        (2005, "line", ["1111"], "Block_VCross1"),
        (2006, "five_match", ["3  ", "3  ", "333"], "Block_FiveMatch3"),
        (2007, "rainbow", ["22222"], "Block_Rainbow"),
        (2008, "square_mix", ["Block_Square4", "Block_HCross1"], "word"),
        (2009, "line_mix", ["Block_HCross1", "Block_VCross4"], "word"),
        (2010, "five_match_mix", ["Block_FiveMatch3", "Block_FiveMatch5"], "word"),
        (2011, "rainbow_mix", ["Block_Rainbow", "Block_FiveMatch3"], "word"),
        (2012, "npc_battle", ["Block_Impediment1"], "bolt"),
        (2013, "hammer", ["toy_hammer"], "word"),
        (2014, "yoyo", ["yoyo"], "word"),
        (2015, "glove", ["glove"], "word"),
    ];

    private static readonly Dictionary<string, PictureSource> Known =
        BoardPictures.All.Concat(RewardPictures.All).Concat(MissionPictures.All).ToDictionary(picture => picture.Name);

    public static IEnumerable<PictureSource> All =>
    [
        .. Screens.SelectMany((page, index) => new PictureSource[]
        {
            new("img_help", $"img_help_title_{page.Id}", 200, 200, canvas => Medal(canvas, page.Sign, Palette.Blocks[index % 6])),
            new("img_help", $"img_help_depend_{page.Topic}_01", 960, 400, canvas =>
            {
                Ground(canvas);
                canvas.Translate(350, 70);
                canvas.Scale(1.3f);
                Medal(canvas, page.Sign, Palette.Blocks[index % 6]);
            }),
        }),
        .. Puzzles.SelectMany(page => new PictureSource[]
        {
            new("img_help", $"img_help_title_{page.Id}", 200, 200, canvas => Put(canvas, Symbol(page.Rows, page.Result), 100, 100, 190)),
            new("img_help", $"img_help_depend_{page.Topic}_01", 960, 400, canvas => Lesson(canvas, page.Rows, page.Result)),
        }),
    ];

    private static string Symbol(string[] rows, string result) =>
        Known.ContainsKey(result) ? result : Known.ContainsKey(rows[0]) ? rows[0] : $"Block_Norm{rows[0][0]}";

    private static void Lesson(SKCanvas canvas, string[] rows, string result)
    {
        Ground(canvas);
        var pieces = Known.ContainsKey(rows[0]);
        var columns = pieces ? rows.Length : rows[0].Length;
        var lines = pieces ? 1 : rows.Length;
        var cell = Math.Min(460f / columns, 330f / lines);
        cell = Math.Min(cell, 170);
        for (var line = 0; line < lines; line++)
            for (var column = 0; column < columns; column++)
                if (pieces || rows[line][column] != ' ')
                    Put(canvas, pieces ? rows[column] : $"Block_Norm{rows[line][column]}",
                        300 + (column - (columns - 1) / 2f) * cell, 200 + (line - (lines - 1) / 2f) * cell, cell * 0.95f);
        using var arrow = Outline.Pen("M566 200 L628 200 M604 170 L634 200 L604 230", 20);
        canvas.Stroke(arrow, Palette.Night, 14);
        canvas.Drop(arrow, SKColors.White, Palette.NeonAmber);
        if (Known.ContainsKey(result))
            Put(canvas, result, 790, 200, 220);
        else
            Burst(canvas, 790, 200);
    }

    private static void Burst(SKCanvas canvas, float x, float y)
    {
        canvas.Spot(x, y, 170, new(0xFFFF8A3A));
        using var flash = Shapes.Star(x, y, 128, 70, 11, 6);
        canvas.Candy(flash, Palette.Orange, 12, 0.4f);
        using var core = Shapes.Star(x, y, 82, 46, 9, 5);
        canvas.Drop(core, SKColors.White, Palette.Yellow.Light, Palette.Yellow.Base);
        canvas.Sparkle(x + 100, y - 96, 34);
        canvas.Sparkle(x - 112, y + 84, 24);
    }

    private static void Put(SKCanvas canvas, string name, float x, float y, float size)
    {
        var picture = Known[name];
        canvas.Place(picture, x, y, size / Math.Max(picture.Width, picture.Height));
    }

    public static void Medal(SKCanvas canvas, string sign, Tint tint)
    {
        using var disc = Shapes.Circle(100, 100, 88);
        canvas.Candy(disc, tint, 10, 0.8f);
        Emblems.Raise(canvas, GlyphPictures.Get(sign).At(38, 38, 1.24f), tint);
    }

    private static void Ground(SKCanvas canvas)
    {
        using var plate = Shapes.Box(4, 4, 956, 396, 48);
        PanelPictures.Ground(canvas, plate, new(0xFF6A44CC), new(0xFF3D2190), new(0xFF2B1466));
    }
}
