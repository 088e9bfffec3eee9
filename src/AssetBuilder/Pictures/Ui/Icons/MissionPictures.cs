using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The missions of a stage, shown by the very blocks of the board; and the skills that make such blocks.</summary>
internal static class MissionPictures
{
    private static readonly Dictionary<string, PictureSource> board = BoardPictures.All.ToDictionary(picture => picture.Name);

    /// <summary>The block that each skill makes, and the colour of the blocks that charge it.</summary>
    private static readonly (string Block, Tint Base)[] skills =
    [
        ("Block_Square1", Palette.Blocks[0]),
        ("Block_HCross2", Palette.Blocks[1]),
        ("Block_VCross4", Palette.Blocks[3]),
        ("Block_FiveMatch3", Palette.Blocks[2]),
        ("Block_Rainbow", Palette.Blocks[4]),
    ];

    public static IEnumerable<PictureSource> All =>
    [
        .. Enumerable.Range(1, 6).Select(color => Icon($"mission_block_{color}", canvas => Block(canvas, $"Block_Norm{color}"))),
        Icon("board_tile", canvas => Block(canvas, "Tile_Ground1")),
        Icon("mission_special_01", canvas =>
        {
            Block(canvas, "Block_Square4", 62, 62, 0.6f);
            Block(canvas, "Block_HCross1", 138, 62, 0.6f);
            Block(canvas, "Block_FiveMatch3", 100, 132, 0.66f);
        }),
        Special(2, "Block_Square4"),
        Special(3, "Block_FiveMatch3"),
        Icon("mission_special_04", canvas =>
        {
            Block(canvas, "Block_HCross1", 74, 70, 0.7f);
            Block(canvas, "Block_VCross4", 130, 126, 0.7f);
        }),
        Special(5, "Block_Rainbow"),
        Special(6, "Block_Box2"),
        Special(7, "Block_Macaron2"),
        new("img_icon", "mission_special_08", 200, 300, canvas => Block(canvas, "Block_Trophy1", 100, 150, 0.74f)),
        Special(9, "Block_Juicy1"),
        Special(10, "Block_PopStar1"),
        Special(11, "Block_UnlitStage"),
        .. skills.SelectMany((skill, slot) => new[]
        {
            Icon($"skill_base_{slot + 1}", canvas => Disc(canvas, skill.Base)),
            Icon($"skill_on_{slot + 1}", canvas => Skill(canvas, skill.Block, skill.Base)),
            Icon($"skill_off_{slot + 1}", canvas =>
            {
                using var grey = SKColorFilter.CreateColorMatrix(
                [
                    0.16f, 0.32f, 0.06f, 0, 0.05f,
                    0.15f, 0.30f, 0.06f, 0, 0.03f,
                    0.18f, 0.36f, 0.08f, 0, 0.12f,
                    0, 0, 0, 1, 0,
                ]);
                using var dull = new SKPaint { ColorFilter = grey };
                canvas.SaveLayer(dull);
                Skill(canvas, skill.Block, skill.Base);
                canvas.Restore();
            }),
        }),
        .. quests.Select((sign, index) => Icon($"mission_{index + 1:00}", canvas =>
        {
            using var plate = Shapes.Polygon(26, new(100, 6), new(188, 56), new(188, 144), new(100, 194), new(12, 144), new(12, 56));
            canvas.Candy(plate, Palette.Blocks[index % 6], 10, 0.7f);
            Emblems.Raise(canvas, GlyphPictures.Get(sign).At(40, 40, 1.2f), Palette.Blocks[index % 6]);
        })),
        .. sets.SelectMany((set, index) => new PictureSource[]
        {
            new("img_timemission", $"time_mission_title_{index + 1:000}", 120, 120, canvas =>
            {
                using var plate = Shapes.Box(2, 2, 118, 118, 30);
                PanelPictures.Ground(canvas, plate, set.Ground);
            }) { Border = new(40, 40, 40, 40) },
            new("img_timemission", $"time_mission_list_{index + 1:000}", 360, 160, canvas => Race(canvas, 360, 160, set)),
        }),
    ];

    /// <summary>Sets of missions with a time limit: what they count, what waits at their end, and their colours.</summary>
    private static readonly (string Sign, Tint Medal, string Goal, SKColor[] Ground)[] sets =
    [
        ("heart", Palette.Blue, "friend_gift", [new(0xFFFF8CC0), new(0xFFD23AA0), new(0xFF7A2AB8)]),
        ("star", Palette.Orange, "den_obtain", [new(0xFF7FE0FF), new(0xFF2E8AD8), new(0xFF2B3FB0)]),
        ("bolt", Palette.Red, "support_pack_price", [new(0xFFFFD98A), new(0xFFF08A3A), new(0xFFB0367A)]),
        ("friends", Palette.Orange, "friend_gift", [new(0xFF9CF0C8), new(0xFF2FB08A), new(0xFF1F5F9A)]),
        ("trophy", Palette.Red, "den_obtain", [new(0xFFC9B0FF), new(0xFF7A5AE0), new(0xFF3A2A9A)]),
    ];

    private static readonly string[] quests =
        ["play", "star", "bolt", "dance", "trophy", "hanger", "friends", "heart", "gift", "cart", "chat", "crown"];

    private static PictureSource Icon(string name, Action<SKCanvas> draw) => new("img_icon", name, 200, 200, draw);

    private static PictureSource Special(int group, string block) => Icon($"mission_special_{group:00}", canvas => Block(canvas, block));

    public static void Block(SKCanvas canvas, string name, float x = 100, float y = 100, float scale = 1) =>
        canvas.Place(board[name], x, y, scale);

    /// <summary>A medal that runs towards its reward.</summary>
    private static void Race(SKCanvas canvas, float width, float height, (string Sign, Tint Medal, string Goal, SKColor[] Ground) set)
    {
        using var plate = Shapes.Box(4, 4, width - 4, height - 4, 40);
        PanelPictures.Ground(canvas, plate, set.Ground);
        canvas.Save();
        canvas.Translate(width * 0.5f - height * 1.06f, height * 0.07f);
        canvas.Scale(height / 233);
        HelpPictures.Medal(canvas, set.Sign, set.Medal);
        canvas.Translate(246, 0);
        RewardPictures.Draw(canvas, set.Goal);
        canvas.Restore();
    }

    private static void Disc(SKCanvas canvas, Tint tint)
    {
        using var edge = Shapes.Circle(100, 100, 92);
        canvas.Drop(edge, SKColors.White, tint.Light, tint.Base);
        using var body = Shapes.Circle(100, 100, 82);
        canvas.Drop(body, tint.Dark, tint.Line);
        canvas.Save();
        canvas.ClipPath(body, antialias: true);
        for (var i = 0; i < 10; i++)
        {
            using var ray = Outline.Svg("M0 0 L-13 -90 L13 -90 Z").At(100, 100, 1, i * 36);
            canvas.Fill(ray, tint.Base.WithAlpha(90));
        }
        canvas.Restore();
        canvas.Lining(body, tint.Line, 5, 2);
    }

    private static void Skill(SKCanvas canvas, string block, Tint tint)
    {
        Disc(canvas, tint);
        Block(canvas, block, 100, 100, 0.74f);
    }
}
