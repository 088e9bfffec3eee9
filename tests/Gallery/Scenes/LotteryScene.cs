using System.Globalization;
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>
/// Random dancers, ten to a page: their sex, skin and clothes, the moment of a motion and the side from which they are seen. The
/// environment variable LOT is the seed, and the log tells who is who.
/// </summary>
public sealed class LotteryScene : TestScene
{
    private const int Pages = 4, OfPage = 10, OfRow = 5;

    /// <summary>The places for clothes: everybody wears something on those in worn, while those in extras may stay empty.</summary>
    private static readonly EAVATAR_PARTS[] worn = [EAVATAR_PARTS.FACE, EAVATAR_PARTS.HAIR, EAVATAR_PARTS.JACKET, EAVATAR_PARTS.PANTS, EAVATAR_PARTS.SHOES],
        extras = [EAVATAR_PARTS.ACC_HAIR, EAVATAR_PARTS.ACC_GLASS, EAVATAR_PARTS.ACC_GLOVE, EAVATAR_PARTS.ACC_HAND, EAVATAR_PARTS.ACC_SOCKS, EAVATAR_PARTS.ACC_WING];

    /// <param name="Moment">How far the motion has come, from 0 to 1.</param>
    /// <param name="Turn">The direction in degrees; 180 shows the dancer from the front.</param>
    private sealed record Dancer(bool IsMale, int Tone, int[] Parts, string Motion, float Moment, int Turn);

    public override void Build()
    {
        World.Current.Single<Cameras>().All[0].Object.Destroy();
        new SceneObject("Camera") { LocalPosition = new Vector3(0, 3.4f, 14), LocalTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -0.12f) }
            .Add(new Camera { FieldOfView = 15, Background = Colour.Parse("#45588A") });
        var random = new Random(int.Parse(Environment.GetEnvironmentVariable("LOT") ?? "1", CultureInfo.InvariantCulture));
        var stage = new SceneObject("Stage").Add(new StillPose());
        for (var page = 1; page <= Pages; page++)
        {
            Dancer[] dancers = [.. Enumerable.Range(0, OfPage).Select(_ => Draw(random))];
            var number = page;
            Step($"page {page}", () =>
            {
                stage.Clear();
                foreach (var (i, dancer) in dancers.Index())
                {
                    Show(stage, i, dancer);
                    Log.Info(string.Create(CultureInfo.InvariantCulture, $"{number}.{i + 1}: {dancer.Motion} at {dancer.Moment:0.00}, {dancer.Turn}°, {string.Join(' ', dancer.Parts)}"));
                }
            });
        }
    }

    private static Dancer Draw(Random random)
    {
        var isMale = random.Next(3) == 0;
        var parts = worn.Concat(extras.Where(_ => random.Next(3) == 0)).Select(place => Pick(Of(place))).ToList();
        // A set replaces what it covers.
        if (random.Next(3) == 0) parts.Add(Pick(Of(EAVATAR_PARTS.SET)));
        return new Dancer(isMale, random.Next(3), [.. parts], Pick(AvatarAnimDataTable.instance.tableAvatarAnimation).resName, random.NextSingle(), random.Next(360));

        T Pick<T>(IReadOnlyList<T> from) => from[random.Next(from.Count)];
        int[] Of(EAVATAR_PARTS place) =>
            [.. AvatarDataTable.instance.tableAvatar.Where(row => row.parts == EEnumsAvatar.GetTag(place) && (isMale ? row.isMale : row.isFemale)).Select(static row => row.partsID)];
    }

    private static void Show(StillPose stage, int place, Dancer dancer)
    {
        var avatar = MAvatar.CreateAvatar(new SAvatarInfo { sex = dancer.IsMale ? "m" : "f", k = dancer.Tone }, "AVATAR", BundlePriority.Kept);
        avatar.Wear(dancer.Parts, false, null);
        avatar.Object.LocalPosition = new Vector3((place % OfRow - (OfRow - 1) / 2f) * 1.25f, place < OfRow ? 1.85f : 0.05f, 0);
        avatar.Object.LocalTurn = MAvatar.Turned(dancer.Turn);
        avatar.Object.Add<BasicController>().Set();
        avatar.Object.Add<AvatarShadow>();
        stage.Hold(avatar, ResourcesLoader.GetAvatarAnimation<MotionClip>(dancer.Motion)!, dancer.Moment);
    }
}
