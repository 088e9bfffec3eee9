using System.Numerics;
using GameLib.AssetBuilder.Avatars;
using GameLib.AssetBuilder.Dances;
using Bone = GameLib.AssetBuilder.Bodies.Bone;

namespace GameLib.Tests;

/// <summary>Cloth of any width over the legs of whoever dances lowest or lifts a knee highest.</summary>
public class SkirtsTests
{
    private static readonly (Bone Hip, Bone Knee, Bone Foot)[] legs = [(Bone.ThighL, Bone.ShinL, Bone.FootL), (Bone.ThighR, Bone.ShinR, Bone.FootR)];

    [Theory]
    [InlineData("ball gown", 0.278f, 0.305f)]
    [InlineData("long coat", 0.213f, 0.395f)]
    [InlineData("hanbok", 0.199f, 0.470f)]
    [InlineData("mini skirt", 0.172f, 0.542f)]
    public void SkirtsFallFromARaisedKneeAndStayOffTheFloor(string garment, float width, float hem)
    {
        var faults = new List<string>();
        foreach (var dance in (string[])["stage_crown", "stage_train", "stage_elevator", "stage_swim", "street_sit"])
            foreach (var (number, pose) in Posing.Dance(Folder, dance).Index().Where(static frame => frame.Index % 8 == 0))
            {
                var (places, bones) = (PoseSolver.Solve(pose), Posing.Bones(pose));
                var top = legs.Max(leg => places[(int)leg.Knee].At.Y);
                top = MathF.Max(top, places[(int)Bone.SkirtF].At.Y) + 0.080f;
                foreach (var at in Cloth(width, hem).Select(place => new Vertex(place, Vector3.UnitY) { Weights = Drape.Skirt(place) }.Moved(bones)))
                {
                    if (at.Y > top) faults.Add($"{garment}, {dance} {number}: stands off at {at}");
                    if (at.Y < 0) faults.Add($"{garment}, {dance} {number}: in the floor at {at}");
                    if (legs.Any(leg => Distance(at, places[(int)leg.Hip].At, places[(int)leg.Knee].At) < 0.030f || Distance(at, places[(int)leg.Knee].At, places[(int)leg.Foot].At) < 0.024f))
                        faults.Add($"{garment}, {dance} {number}: in a leg at {at}");
                }
            }

        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults.Prepend($"{faults.Count}").Take(20)));
    }

    private static string Folder => Path.Combine(AssetBuilder.Build.ContentBuild.FindRoot(), "assets", "dances");

    /// <summary>Places all round a skirt that widens evenly.</summary>
    private static IEnumerable<Vector3> Cloth(float width, float hem) =>
        from ring in Enumerable.Range(2, 7)
        from column in Enumerable.Range(0, 24)
        let far = float.Lerp(0.09f, width, ring / 8f)
        let turn = column * MathF.Tau / 24
        select new Vector3(MathF.Sin(turn) * far, float.Lerp(0.76f, hem, ring / 8f), MathF.Cos(turn) * far * 0.9f);

    private static float Distance(Vector3 at, Vector3 from, Vector3 to)
    {
        var share = Math.Clamp(Vector3.Dot(at - from, to - from) / (to - from).LengthSquared(), 0, 1);
        return Vector3.Distance(at, Vector3.Lerp(from, to, share));
    }
}
