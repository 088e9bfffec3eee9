using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>Coats and skirts of all lengths in the dances that go down deepest, and seated: no knee may show through, nobody looks in, and nothing lies in the floor.</summary>
public sealed class HemsScene : TestScene
{
    private static readonly SAvatarInfo[] outfits =
    [
        .. new[] { 22000441, 12000431, 22000431, 12000401, 22000001 }.Select(static set => new SAvatarInfo { sex = set < 20_000_000 ? "m" : "f", t = set }),
        .. new[] { 20410040, 20400441 }.Select(static skirt => new SAvatarInfo { sex = "f", p = skirt }),
    ];

    public override void Build()
    {
        World.Current.Single<Cameras>().All[0].Object.Destroy();
        new SceneObject("Camera") { LocalPosition = new Vector3(0, 0.75f, 10.4f) }.Add(new Camera { FieldOfView = 14, Background = Colour.Parse("#45288A") });
        MAvatar[] avatars = [.. outfits.Select(static (outfit, i) =>
        {
            var avatar = MAvatar.CreateAvatar(outfit, "AVATAR", BundlePriority.Kept);
            (avatar.Object.LocalPosition, avatar.Object.LocalTurn) = (new Vector3((i - 3) * 0.62f, 0, 0), MAvatar.Turned(165));
            avatar.Object.Add<AvatarShadow>();
            avatar.Object.Add<BasicController>().Set();
            return avatar;
        })];
        foreach (var dance in (ReadOnlySpan<string>)["stage_swim", "stage_crown", "stage_elevator", "stage_train", "stage_starcatch", "street_sit"])
            foreach (var (side, turn) in (ReadOnlySpan<(string, float)>)[("from the front", 165), ("from the side", 95)])
                Step($"{dance} {side}", () =>
                {
                    foreach (var avatar in avatars)
                    {
                        avatar.Object.LocalTurn = MAvatar.Turned(turn);
                        avatar.animator.Replace("idle_1", ResourcesLoader.GetAvatarAnimation<MotionClip>(dance));
                    }
                });
    }
}
