/*
 * Lines up sixteen avatars and gives them every hand accessory of the avatar table in turn, frozen
 * at chosen moments of six motions. Build sets up the camera and the avatars once; each step then
 * dresses the same avatars and lets one shared StillPose hold them.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>Everything that can be held, from all sides and in the moments in which hands come close to the body.</summary>
public sealed class HeldThingsScene : TestScene
{
    private const int OfRow = 8;

    private static readonly (string Motion, float Moment)[] moments = [("idle_1", 0), ("idle_2", 0.2f), ("stage_wave", 0.3f), ("dance_basic_1", 0.5f), ("street_sit", 0.1f), ("ko_rest", 0.5f)];

    public override void Build()
    {
        // The existing camera has to go first, since the scene brings its own with a narrow field
        // of view.
        World.Current.Single<Cameras>().All[0].Object.Destroy();
        new SceneObject("Camera") { LocalPosition = new Vector3(0, 1.62f, 14) }.Add(new Camera { FieldOfView = 14.4f, Background = Colour.Parse("#45588A") });
        MAvatar[] avatars = [.. Enumerable.Range(0, 2 * OfRow).Select(static i =>
        {
            var avatar = MAvatar.CreateAvatar(new SAvatarInfo { sex = i < OfRow ? "f" : "m" }, "AVATAR", BundlePriority.Kept);
            // The first eight stand in the upper row. Taking off 3.5 centres a row: its places run
            // from -2.625 to 2.625.
            avatar.Object.LocalPosition = new Vector3((i % OfRow - (OfRow - 1) / 2f) * 0.75f, i < OfRow ? 1.7f : 0, 0);
            // Each neighbour is turned 45 degrees further, so a row shows the thing from eight
            // sides.
            avatar.Object.LocalTurn = MAvatar.Turned(180 + i % OfRow * 360f / OfRow);
            avatar.Object.Add<BasicController>().Set();
            return avatar;
        })];
        var still = new SceneObject("Still").Add(new StillPose());
        foreach (var thing in AvatarDataTable.instance.tableAvatar.Where(static row => row.parts == EEnumsAvatar.GetTag(EAVATAR_PARTS.ACC_HAND)).Select(static row => row.partsID))
        {
            foreach (var (motion, moment) in moments)
            {
                Step($"{thing}, {motion}", () =>
                {
                    foreach (var avatar in avatars)
                    {
                        // Each step puts the thing on again itself, even when only the motion
                        // changes.
                        avatar.Wear(thing, false, null);
                        still.Hold(avatar, ResourcesLoader.GetAvatarAnimation<MotionClip>(motion)!, moment);
                    }
                });
            }
        }
    }
}
