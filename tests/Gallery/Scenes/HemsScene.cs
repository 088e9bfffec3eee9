/*
 * Freezes a fixed set of outfits at the beats of seven dances, seen from two sides, which makes
 * fourteen steps. Build creates one avatar for each outfit and a single StillPose; a step only
 * turns the avatars and holds them in another pose.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>All coats and skirts in the moments in which legs are lifted most: no knee may show through, nobody looks in, and nothing lies in the floor.</summary>
public sealed class HemsScene : TestScene
{
    private const int OfRow = 8;

    /// <summary>
    /// Nine sets and seven single parts fill two rows of eight exactly. A seventeenth would stand
    /// in the same place as the ninth. Numbers below 20,000,000 are worn by "m", the others by "f":
    /// 12000401 goes to "m", 22000401 to "f".
    /// </summary>
    private static readonly SAvatarInfo[] outfits =
    [
        .. new[] { 22000001, 22000301, 22000401, 22000431, 22000441, 22000442, 12000401, 12000431, 12000441 }.Select(static set => new SAvatarInfo { sex = set < 20_000_000 ? "m" : "f", t = set }),
        .. new[] { 20410040, 20400101, 20400301, 20400431, 20400441, 10400441, 20400202 }.Select(static part => new SAvatarInfo { sex = part < 20_000_000 ? "m" : "f", p = part }),
    ];

    /// <summary>
    /// Moments are given in beats here and turned into a share of the motion when a step runs.
    /// </summary>
    private static readonly (string Dance, float Beat)[] moments =
        [("street_sit", 0), ("stage_crown", 4), ("stage_archer", 9), ("stage_elevator", 6), ("stage_train", 10), ("stage_cat", 9.5f), ("dance_basic_3", 8)];

    public override void Build()
    {
        World.Current.Single<Cameras>().All[0].Object.Destroy();
        new SceneObject("Camera") { LocalPosition = new Vector3(0, 1.65f, 14) }.Add(new Camera { FieldOfView = 14, Background = Colour.Parse("#45288A") });
        MAvatar[] avatars = [.. outfits.Select(static (outfit, i) =>
        {
            var avatar = MAvatar.CreateAvatar(outfit, "AVATAR", BundlePriority.Kept);
            avatar.Object.LocalPosition = new Vector3((i % OfRow - (OfRow - 1) / 2f) * 0.74f, i < OfRow ? 1.7f : 0, 0);
            avatar.Object.Add<BasicController>().Set();
            return avatar;
        })];
        var still = new SceneObject("Still").Add(new StillPose());
        foreach (var (dance, beat) in moments)
        {
            foreach (var (side, turn) in (ReadOnlySpan<(string, float)>)[("from the front", 180), ("from the side", 95)])
            {
                Step($"{dance} {side}", () =>
                {
                    var motion = ResourcesLoader.GetAvatarAnimation<MotionClip>(dance)!;
                    foreach (var avatar in avatars)
                    {
                        avatar.Object.LocalTurn = MAvatar.Turned(turn);
                        // Hold takes a share of the whole motion: beat 4 of a motion with 16 beats
                        // would be 0.25.
                        still.Hold(avatar, motion, beat / motion.Beats);
                    }
                });
            }
        }
    }
}
