/*
 * Draws a round icon for each learnable move: a dressed avatar, frozen in one pose, on a coloured
 * disc. The table of moves feeds Pictures, which makes one picture source per row, and All groups
 * these by bundle. Posing, dressing and photographing happen inside the drawing callback, so
 * listing the sources stays cheap. The pose comes from a fixed beat where one is given, otherwise
 * from the pose that Reach scores highest.
 */
using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Dances;
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The moves that an avatar can learn, each shown in its best moment.</summary>
internal static class MotionIcons
{
    private const int Size = 200;

    /// <summary>
    /// Clips becomes the end of the bundle's name, so rows that share it land in one bundle. Name
    /// is both the dance that is looked up and the end of the icon's name. Outfit holds ids of
    /// wearables and need not be complete, because Of fills it up.
    /// </summary>
    private static readonly (string Clips, string Name, int[] Outfit, Tint Ground)[] moves =
    [
        ("anim_basic", "dance_basic_1", [20100060], Palette.Blue),
        ("anim_basic", "dance_basic_2", [10100059], Palette.Purple),
        ("anim_basic", "dance_basic_3", [20200202, 20300202], Palette.Pink),
        ("anim_basic", "emotion_wave", [20200204, 20300203, 20400202], Palette.Blue),
        ("anim_basic", "emotion_bow", [10200202, 10300203, 10400201], Palette.Orange),
        ("anim_basic", "emotion_heart", [20200301, 20300301, 20400301], Palette.Purple),
        ("anim_ingame_middle_01", "stage_swim", [10200203, 10300202, 10400202], Palette.Blue),
        ("anim_ingame_middle_01", "stage_sprinkler", [10200204, 10300201, 10400101], Palette.Purple),
        ("anim_ingame_middle_01", "stage_wave", [20200203, 20300101, 20400101], Palette.Orange),
        ("anim_ingame_middle_01", "stage_elevator", [10200421, 10300441, 10400203], Palette.Blue),
        ("anim_ingame_middle_01", "stage_fishing", [20200411, 22000451], Palette.Blue),
        ("anim_ingame_middle_01", "stage_robot", [10200431, 12000461], Palette.Purple),
        ("anim_ingame_middle_01", "stage_starcatch", [20200441, 22000441], Palette.Purple),
        ("anim_ingame_middle_01", "stage_cat", [20200401, 20300432, 20400431, 30600002], Palette.Pink),
        ("anim_ingame_middle_01", "stage_train", [10200411, 10300411, 10400411], Palette.Orange),
        ("anim_ingame_middle_01", "stage_archer", [10200401, 12000401], Palette.Orange),
        ("anim_ingame_middle_01", "stage_chef", [20200204, 20300441, 20400441], Palette.Orange),
        ("anim_ingame_middle_01", "stage_crown", [10200202, 12000441, 30600301], Palette.Purple),
        .. Contest("style_pose_01", "style_pose_02", "style_pose_03", "style_pose_04", "style_pose_05", "love_pose_02", "love_pose_03", "love_pose_04", "love_pose_05"),
    ];

    /// <summary>The moments in which gestures show what they mean, in beats. For other moves, <see cref="Reach"/> finds the best moment.</summary>
    private static readonly Dictionary<string, float> meant = new() { ["emotion_bow"] = 2.2f, ["emotion_heart"] = 1.6f };

    /// <summary>
    /// Contest poses share bundle and ground. Outfits alternate by position, so inserting a pose
    /// changes the clothes of those after it.
    /// </summary>
    private static IEnumerable<(string Clips, string Name, int[] Outfit, Tint Ground)> Contest(params string[] poses) =>
        poses.Select(static (pose, i) => ("anim_contest", pose, i % 2 == 0 ? (int[])[20200401, 22000401] : [10200421, 10300441, 10400441], Palette.Pink));

    /// <summary>
    /// Expects the path of the assets folder, without a separator at its end, because Of takes the
    /// parent folder from it.
    /// </summary>
    public static IEnumerable<PictureSource> Pictures(string assets) =>
        moves.Select(move => Of("img_motion_" + move.Clips, move.Name, move.Outfit, move.Ground, assets));

    /// <summary>
    /// Gives one source per distinct bundle. The tables and dances are listed besides the shared
    /// inputs, since these icons depend on the moves as well as on the look of the avatars.
    /// </summary>
    public static IEnumerable<BodySource> All(string assets) => Pictures(assets).GroupBy(static picture => picture.Bundle).Select(static pictures =>
        new BodySource(pictures.Key, [.. PartIcons.MadeFrom, "src/AssetBuilder/Tables", "assets/tables/avatar.tableAvatar.csv", "assets/dances"], bundle => bundle.AddPictures([.. pictures])));

    private static PictureSource Of(string bundle, string name, int[] outfit, Tint ground, string assets) => new(bundle, "icon_" + name, Size, Size, canvas =>
    {
        // The disc's middle and radius are in pixels of a 200 square and leave 8 at each edge.
        // They do not follow Size when it changes.
        using var disc = Shapes.Circle(100, 100, 92);
        canvas.Drop(disc, ground.Base, ground.Dark, ground.Line);
        canvas.Lining(disc, ground.Light.WithAlpha(160), 5, 1);
        var dances = Path.Combine(assets, "dances");
        // A beat in the dictionary wins, as a bow would score badly with its low hands. Otherwise
        // the dance needs at least one pose to choose from, and the first of equal scores is
        // taken.
        var pose = meant.TryGetValue(name, out var beat) ? Posing.Moment(dances, name, beat) : Posing.Dance(dances, name).MaxBy(Reach)!;
        // For assets at root/assets this passes root.
        var dresser = new Dresser(Path.GetDirectoryName(assets)!);
        var shots = dresser.Dress(dresser.Complete(outfit), pose);
        var bones = Posing.Bones(pose);
        // The same bones go to framing and to the photograph, so that the crop is measured on the
        // pose that is drawn.
        using var picture = Studio.Photograph(shots, Studio.Frame(shots, new Camera(default, 1, 8), bones, 0.03f), Size, Size, bones);
        canvas.DrawBitmap(picture, new SKRect(0, 0, Size, Size), new SKSamplingOptions());
    });

    /// <summary>How clear a picture a pose makes. Hands that are high and far apart make the clearest one.</summary>
    private static float Reach(Pose pose)
    {
        var places = PoseSolver.SolveBody(pose);
        Vector3 left = places[(int)Bone.HandL].At, right = places[(int)Bone.HandR].At;
        // The higher hand counts in full, the gap between the hands at 0.6, and turning away costs
        // 0.4 per 90 degrees. Hands at 1.5 and 1.0 that are 0.8 apart score 1.5 + 0.48 = 1.98, or
        // 1.58 when turned by 90.
        return MathF.Max(left.Y, right.Y) + 0.6f * (left - right).Length() - 0.4f * MathF.Abs(pose.Turn) / 90;
    }
}
