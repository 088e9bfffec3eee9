using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Plaza;

/// <summary>A stretch of the street: houses, benches, and the sky, which slowly follows the player.</summary>
public sealed class StreetScenery(StreetEye eye) : Component, ILateUpdated
{
    public const int Count = 5;

    /// <summary>From how far above the pictures show the floor, in degrees.</summary>
    public const float FloorLean = 20;

    private const int Pieces = 3;

    /// <summary>Where the pictures begin, in units.</summary>
    public const float Left = -11;

    /// <summary>How long the pictures are together, in units.</summary>
    public const float Length = 102;

    private const float Tall = 12;

    /// <summary>The size of the sky's picture, in units. It doesn't reach the ground, as there is always something before it.</summary>
    private const float SkyLength = 46, SkyTall = 6.5f;

    /// <summary>The share of the camera's way that the sky moves along, at least.</summary>
    private const float SkyDrift = 0.7f;

    private static readonly Vector2 bench = new(5.2f, 2.4f);

    private SceneObject houses = null!;
    private Sprite sky = null!;
    private int shown = -1;

    /// <summary>Shows another stretch, and runs the callback when it is there.</summary>
    public void Show(int type, Action callback)
    {
        if (shown == type)
        {
            callback();
            return;
        }
        // The last scenery is unloaded, since each takes many megabytes and only one is seen.
        if (shown >= 0) ResourcesLoader.ForceUnloadAssetBundle($"street_{shown}", true);
        shown = type;
        sky.Picture = ResourcesLoader.Load<Picture>("img_street", $"street_sky_{type}", BundlePriority.Scene);
        houses.DestroyChildren();
        var missing = Pieces;
        for (var piece = 0; piece < Pieces; piece++)
        {
            var sprite = new SceneObject("Houses", houses) { LocalPosition = new Vector3(Left + Length * piece / Pieces, StreetEye.Height, 0) }
                .Add(new Sprite { Size = new Vector2(Length / Pieces, Tall) });
            ResourcesLoaderAsync.LoadAsset<Picture>($"street_{type}", $"street_{type}_{piece}", false, BundlePriority.Scene, picture =>
            {
                sprite.Picture = picture;
                Finish();
            }, Finish);
        }
        foreach (var spot in StreetSpots.Of(type))
        {
            if (!spot.IsSeat) continue;
            var picture = ResourcesLoader.Load<Picture>("img_street", "street_bench", BundlePriority.Scene);
            new SceneObject("Bench", houses) { LocalPosition = new Vector3(spot.X, bench.Y / 2 + 0.1f, 0) }.Add(new Sprite { Picture = picture, Size = bench, Order = 1 });
        }

        void Finish()
        {
            if (--missing == 0) callback();
        }
    }

    public void LateUpdate()
    {
        const float middle = Left + Length / 2;
        // A wide window sees nearly all of the sky, which must then follow the camera more closely.
        var drift = MathF.Max(SkyDrift, 1 - (SkyLength / 2 - eye.HalfWidth) / (Length / 2 - eye.HalfWidth));
        sky.Object.LocalPosition = new Vector3(middle + (eye.X - middle) * drift, StreetEye.Height + (Tall - SkyTall) / 2, 0);
    }

    protected override void OnAttach()
    {
        Object.GetOrAdd<DrawGroup>().Layers = PuzzleLayers.Ground;
        sky = new SceneObject("Sky", Object).Add(new Sprite { Size = new Vector2(SkyLength, SkyTall), Order = -1 });
        houses = new SceneObject("Stretch", Object);
    }
}
