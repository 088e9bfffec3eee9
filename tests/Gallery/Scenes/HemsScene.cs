using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>Long coats and gowns in the dances that go down deepest: no knee may show through, and nothing lies in the floor.</summary>
public sealed class HemsScene : TestScene
{
    private static readonly int[] sets = [22000441, 12000431, 22000431, 12000401, 22000001, 12000441];

    public override void Build()
    {
        World.Current.Single<Cameras>().All[0].Object.Destroy();
        new SceneObject("Camera") { LocalPosition = new Vector3(0, 0.75f, 9) }.Add(new Camera { FieldOfView = 14, Background = Colour.Parse("#45288A") });
        MAvatar[] avatars = [.. sets.Select(static (set, i) =>
        {
            var avatar = MAvatar.CreateAvatar(new SAvatarInfo { sex = set < 20_000_000 ? "m" : "f", t = set }, "AVATAR", BundlePriority.Kept);
            (avatar.Object.LocalPosition, avatar.Object.LocalTurn) = (new Vector3((i - 2.5f) * 0.66f, 0, 0), MAvatar.Turned(165));
            avatar.Object.Add<AvatarShadow>();
            avatar.Object.Add<BasicController>().Set();
            return avatar;
        })];
        foreach (var dance in (ReadOnlySpan<string>)["stage_swim", "stage_crown", "stage_elevator", "stage_train", "stage_starcatch"])
            Step(dance, () =>
            {
                foreach (var avatar in avatars) avatar.animator.Replace("idle_1", ResourcesLoader.GetAvatarAnimation<MotionClip>(dance));
            });
    }
}
