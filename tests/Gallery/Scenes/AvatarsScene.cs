/*
 * Creates ten avatars and one camera, and then only rearranges them from step to step. Even
 * indexes are girls and odd ones boys, so i / 2 numbers the pairs and i % 2 picks the sex. The
 * steps place, turn, show or hide the avatars by these numbers and then move the camera to fit.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>Avatars from all sides, close, in chance outfits and in every dance, to judge their looks.</summary>
public sealed class AvatarsScene : TestScene
{
    private const int Count = 10;

    private readonly List<MAvatar> avatars = [];
    private Camera camera = null!;
    private int dance;

    public override void Build()
    {
        // The steps find avatars by index, so the list has to start empty for the sexes and pairs
        // to match.
        avatars.Clear();
        dance = 0;
        World.Current.Single<Cameras>().All[0].Object.Destroy();
        camera = new SceneObject("Camera").Add(new Camera { FieldOfView = 14, Background = Colour.Parse("#45288A") });
        for (var i = 0; i < Count; i++)
        {
            avatars.Add(MAvatar.CreateAvatar(new SAvatarInfo { sex = i % 2 == 0 ? "f" : "m" }, "AVATAR", BundlePriority.Kept));
            avatars[i].Object.Add<BasicController>().Set();
            avatars[i].Object.Add<AvatarShadow>();
        }
        Step("a girl from four sides", () => Turn(0));
        Step("and a boy", () => Turn(1));
        Step("a girl's face", () => Look(0));
        Step("a boy's face", () => Look(1));
        Step("ten outfits", DressAll);
        foreach (var clip in AvatarAnimDataTable.instance.tableAvatarAnimation.Select(static row => row.resName))
            Step(clip, () => Dance(clip));
    }

    private void Turn(int sex)
    {
        // Both of a pair get the same spot, and only the one of the wanted sex is shown. Pairs 0
        // to 3 stand at x -1.275, -0.425, 0.425 and 1.275, turned by 180, 218, 270 and 360
        // degrees. The fifth pair stays hidden.
        for (var i = 0; i < Count; i++) Place(i, (i / 2 - 1.5f) * 0.85f, 180 + (i / 2) switch { 0 => 0, 1 => 38, 2 => 90, _ => 180 }, i % 2 == sex && i < 8);
        View(0.7f, 8.4f);
    }

    private void Look(int sex)
    {
        for (var i = 0; i < Count; i++) Place(i, (i / 2 - 1) * 0.5f, 180 + (i / 2) switch { 0 => 0, 1 => 32, _ => 75 }, i % 2 == sex && i < 6);
        View(1.16f, 3.6f);
    }

    private void DressAll()
    {
        for (var i = 0; i < Count; i++)
        {
            Place(i, (i % 5 - 2) * 0.62f, 180, true);
            // This has to follow Place, which sets the height to zero. Five stand above and five
            // below.
            avatars[i].Object.LocalPosition += new Vector3(0, i < 5 ? 0.75f : -0.75f, 0);
            avatars[i].ChangeSkin(i % 3);
            // One part is drawn by chance for each area of the body, so no two compete for the
            // same one. Whole sets are left out.
            var offered = AvatarDataTable.GetAllAvatarParts(EAVATAR_PARTS.ALL, avatars[i].gender == EAVATAR_GENDER.MALE)
                .GroupBy(AvatarDataTable.ConvertPartsIDToAreaEnum).Where(static place => place.Key != EAVATAR_PARTS.SET);
            avatars[i].Wear([.. offered.Select(place => place.ElementAt(World.Current.Random.Next(place.Count())))], false, null);
        }
        View(0.7f, 13.4f);
    }

    private void Dance(string clip)
    {
        foreach (var avatar in avatars) avatar.animator.Replace("idle_1", ResourcesLoader.GetAvatarAnimation<MotionClip>(clip));
        // The pairs take turns: the sixth clip is danced by pair 0 again.
        for (var i = 0; i < Count; i++) Place(i, (i % 2 - 0.5f) * 1.1f, 180, i / 2 == dance % 5);
        dance++;
        View(0.75f, 7);
    }

    private void Place(int i, float x, float turn, bool isShown)
    {
        avatars[i].Object.IsShown = isShown;
        avatars[i].Object.LocalPosition = new Vector3(x, 0, 0);
        avatars[i].Object.LocalTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180);
    }

    private void View(float height, float distance) => camera.Object.LocalPosition = new Vector3(0, height, distance);
}
