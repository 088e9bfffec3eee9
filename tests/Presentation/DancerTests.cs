/*
 * Checks the dancer's leg geometry by placing the rig for blended poses and comparing the feet
 * with the spots the pose itself asks for.
 */
using System.Numerics;
using GameLib.AssetBuilder.Pictures;

namespace GameLib.Tests;

public class DancerTests
{
    /// <summary>A leg that is too short would let the foot slide over the stage.</summary>
    [Fact]
    public void Feet_stand_where_each_pose_and_each_move_between_wants_them()
    {
        foreach (var moves in DancerMoves.All)
            for (var i = 0; i < moves.Length * 8; i++)
            {
                // Each move is sampled in eighths: i = 11 is three eighths of the way from pose 1
                // to pose 2. The modulo leads the last pose back to the first, so the loop's seam
                // is tested too.
                var pose = DancerPose.Blend(moves[i / 8], moves[(i / 8 + 1) % moves.Length], i % 8 / 8f);
                var feet = new List<Vector2>();
                DancerRig.Place(pose, feet, static (feet, part, place) =>
                {
                    if (part == DancerPart.Foot) feet.Add(place.Translation);
                });
                // Zip pairs by order, so the left foot must be placed first.
                Vector2[] wanted = [new(-pose.LeftLeg.Out, -pose.LeftLeg.Up - DancerRig.Ankle), new(pose.RightLeg.Out, -pose.RightLeg.Up - DancerRig.Ankle)];
                Assert.All(feet.Zip(wanted), pair => Assert.True(Vector2.Distance(pair.First, pair.Second) < 1, $"{pose}"));
            }
    }
}
