/*
 * Sets up twelve avatars in two rows before a camera of its own, starts them dancing, and then
 * changes the clothes of one avatar per step. Frame times are reset after the first step, so the
 * cost of creating the crowd stays out of the measurement. Outfit supplies both the first clothes
 * and the later ones, and depends on its number alone, which keeps runs comparable.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>Twelve avatars dance at once, as in the plaza, and change their clothes: no frame may stall.</summary>
public sealed class CrowdScene : TestScene
{
    private const int Count = 12;

    private readonly List<MAvatar> avatars = [];

    public override void Build()
    {
        avatars.Clear();
        // Taken away before the new camera is added, while index 0 is still the old one.
        World.Current.Single<Cameras>().All[0].Object.Destroy();
        new SceneObject("Camera") { LocalPosition = new Vector3(0, 1.3f, 8.2f) }.Add(new Camera { FieldOfView = 24, Background = Colour.Parse("#45288A") });
        for (var i = 0; i < Count; i++)
        {
            var avatar = MAvatar.CreateAvatar(Outfit(i), "AVATAR", BundlePriority.Kept);
            // Six to a row, 0.88 apart: avatar 0 stands at -2.2 + 0.3 = -1.9 in the far row,
            // avatar 6 at -2.3 in the near one, so the far row shows through the gaps.
            avatar.Object.LocalPosition = new Vector3((i % 6 - 2.5f) * 0.88f + (i < 6 ? 0.3f : -0.1f), 0, i < 6 ? -1.6f : 0);
            avatar.Object.LocalTurn = MAvatar.Turned(180);
            avatar.Object.Add<AvatarShadow>();
            var controller = avatar.Object.Add<PuzzleAvatarController>();
            controller.Set();
            controller.PlayOnceAnim();
            avatars.Add(avatar);
        }
        Step("they dance", static () => { });
        Step("what came before doesn't count", static () => World.Current.Single<FrameTimes>().Reset());
        for (var i = 0; i < 20; i++)
        {
            // A copy for the closure; the loop variable itself would be 20 by the time the steps
            // run.
            var turn = i;
            Step("one changes clothes", () => avatars[turn % Count].SetAvatarAsync(Outfit(turn + 5), "AVATAR", BundlePriority.Kept, null));
        }
    }

    /// <summary>An outfit with a part in each place, always the same for the same number.</summary>
    private static SAvatarInfo Outfit(int number)
    {
        var record = new SAvatarInfo { nick = $"{number}", sex = number % 2 == 0 ? "f" : "m", k = number % 3 };
        foreach (var place in AvatarDataTable.GetAllAvatarParts(EAVATAR_PARTS.ALL, record.isMale).GroupBy(AvatarDataTable.ConvertPartsIDToAreaEnum))
        {
            // A group has at least one part, so the remainder is defined: number 3 with 10 parts
            // takes index 21 % 10 = 1.
            if (place.Key != EAVATAR_PARTS.SET)
                record.Replace(place.Key, place.ElementAt(number * 7 % place.Count()));
        }
        return record;
    }
}
