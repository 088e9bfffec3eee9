/*
 * Makes a pair of roller skates: boots on a plate with two axles and four wheels. The boot stays
 * at its usual height on the last, and plate and wheels reach below zero, down to -Under. Shapes
 * and paints share the constants and repeat some positions, which must be kept equal by hand.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Boots on four wheels that shine.</summary>
internal static class RollerSkates
{
    /// <summary>How far they lift their wearer, in metres; the same as in the table of parts.</summary>
    public const float High = 0.040f;

    /// <summary>
    /// Under is High in the units of the last, about 0.0336, because Shoe.Part enlarges by Size.
    /// </summary>
    private const float Under = High / Shoe.Size, Shaft = 0.128f, Wheel = 0.0185f;

    public static Garment Make(Dyes dyes)
    {
        // Plate and wheels get a mesh box that starts below the ground of the raised skate; the
        // default one would cut the wheels off.
        return new Garment().Add(Shoe.Both(
            Shoe.Part("plate", Plate, 420, (at, _) => at.Z > 0.098f && at.Y < 0.024f ? dyes.Trimming : Colours.Matt(dyes.Second), -High - 0.02f),
            Shoe.Part("wheels", Wheels, 700, PaintWheels, -High - 0.02f).Fine(),
            Shoe.Part("upper", Upper, 760, Paint),
            Shoe.Laces(Colours.Matt(dyes.Light), Shaft, 0.070f, 3)));

        static float Plate(Vector3 at)
        {
            var plate = Common(Shoe.Print(at, 0), MathF.Abs(at.Y - 0.012f) - 0.011f, 0.006f);
            plate = Join(plate, Box(at, new(0.001f, -0.008f, 0.020f), new(0.011f, 0.014f, 0.058f), 0.005f), 0.006f);
            // The brake under the toes.
            return Join(plate, Limb(at, new(0.002f, 0.004f, 0.102f), new(0.002f, -0.012f, 0.108f), 0.014f, 0.012f), 0.003f);
        }

        static float Wheels(Vector3 at)
        {
            var near = float.MaxValue;
            foreach (var z in (ReadOnlySpan<float>)[-0.030f, 0.066f])
            {
                // Folding X makes a wheel on each side of the axle. The centre is one radius above
                // -Under, so the wheels just touch the ground.
                var from = new Vector3(MathF.Abs(at.X - 0.001f) - 0.025f, at.Y + Under - Wheel, at.Z - z);
                // A plain minimum keeps the wheels apart, with no smooth blend between them.
                near = MathF.Min(near, Common(Length(from.Y, from.Z) - Wheel, MathF.Abs(from.X) - 0.0105f, 0.005f));
            }
            return near;
        }

        Vector4 PaintWheels(Vector3 at, Vector3 normal)
        {
            // 0.018 is halfway between the axles, so this picks the nearer one. The two values
            // must match those in Wheels.
            var z = at.Z > 0.018f ? 0.066f : -0.030f;
            var far = Length(at.Y + Under - Wheel, at.Z - z);
            // A normal that points little along X is the tread. The flat sides get rings by
            // distance from the axle.
            return MathF.Abs(normal.X) < 0.7f ? dyes.Trimming : far < 0.0060f ? Colours.Matt(dyes.Second) : far < 0.0120f ? Colours.Matt(dyes.Light) : dyes.Trimming;
        }

        static float Upper(Vector3 at) =>
            Join(Shoe.Upper(at, Shaft), Common(Limb(at, new(0, Shaft - 0.026f, -0.010f), new(0, Shaft + 0.010f, -0.010f), 0.0385f, 0.0405f),
                MathF.Abs(at.Y - Shaft + 0.008f) - 0.011f, 0.005f), 0.003f);

        Vector4 Paint(Vector3 at, Vector3 normal)
        {
            if (at.Y > Shaft - 0.019f || at.Z > 0.080f + 0.2f * (at.Y - 0.03f)) return Colours.Matt(dyes.Second);
            // A lightning stripe along the side.
            var line = at.Y - 0.060f - 0.35f * at.Z - 0.010f * MathF.Abs((at.Z / 0.03f - MathF.Floor(at.Z / 0.03f)) * 2 - 1);
            // The stripe is a zigzag 10 mm high that repeats every 30 mm and climbs towards the
            // toes: its middle is at height 0.070 at Z 0 and about 0.065 at Z 0.015.
            return MathF.Abs(line) < 0.0065f && MathF.Abs(at.X) > 0.016f ? dyes.Trimming : Cloth.Dyed(dyes.Main, 0, Ramp(0.08f, 0.03f, at.Y) * 0.6f);
        }
    }
}
