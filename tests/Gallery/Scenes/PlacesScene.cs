/*
 * Builds a camera, an empty place and a dressed dancer once, then adds a step for each puzzle
 * world. A step swaps the model of the place, the camera's light and the dance, while the dancer
 * stays. Dress and Wear put the clothes on, and Open finds the bundles beside the program.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>The places where the puzzle is played, one after another, with a dancer who shows another dance in each.</summary>
public sealed class PlacesScene : TestScene
{
    private static readonly string[] dances = ["stage_bounce", "stage_wave", "stage_sprinkler", "stage_sway", "stage_swim", "stage_elevator", "stage_cat", "stage_crown"];

    public override void Build()
    {
        var eye = new SceneObject("Eye") { Position = new Vector3(1.5f, 0.85f, 4.6f) }.Add(new Camera { FieldOfView = 31, Depth = 1, Background = Colour.Black });
        var place = new SceneObject("Place");
        var dancer = new SceneObject("Dancer");
        dancer.Add(new Rig(Open("avatar_body").Load<RigSkeleton>("avatar")!));
        // The name decides the bundle: clips that start with "stage" come from the puzzle's
        // dances, others from the basic ones.
        var animator = dancer.Add(new Animator { Clips = static name => Open(name.StartsWith("stage", StringComparison.Ordinal) ? "anim_ingame_middle_01" : "anim_basic").Load<MotionClip>(name) });
        Dress(dancer, "parts_20100060", "parts_20200275", "parts_20310040", "parts_20410040", "parts_20500011");
        var worlds = Enum.GetValues<EPuzzleWorldType>();
        for (var i = 0; i < worlds.Length; i++)
        {
            var name = EnumHelper.GetPuzzleWorldName(worlds[i]);
            // Starts over when there are more worlds than dances: the ninth world gets the first
            // dance again.
            var dance = dances[i % dances.Length];
            var light = PlaceLight.Of(worlds[i]);
            Step($"{name}: {dance}", () =>
            {
                // Walks over a copy, because destroying a child can change the list it is in.
                foreach (var child in place.Children.ToArray()) child.Destroy();
                eye.Light = light;
                place.AddModel(Open(name).Load<Model>(name)!);
                animator.Controller = new AnimatorController { States = [new AnimatorState(dance, dance)] };
            });
        }
    }

    public static void Dress(SceneObject dancer, params string[] parts)
    {
        // Of the bare body only "leg_0" and "wrist" stay visible; the parts worn afterwards cover
        // the rest.
        foreach (var limbs in dancer.AddModel(Open("avatar_body").Load<Model>("avatar_f")!).Children) limbs.IsShown = limbs.Name is "leg_0" or "wrist";
        foreach (var part in parts) Wear(dancer, part);
    }

    private static void Wear(SceneObject dancer, string part)
    {
        var model = Open("avatar_basic").Load<Model>(part)!;
        foreach (var solid in dancer.AddModel(model).Children.Select(static child => child.Get<Solid>()!))
        {
            // A face gets a skin surface, with its old texture as the detail on top and the same
            // columns and rows. The pattern "is var" always matches and only gives the surface a
            // name.
            if (solid.Mesh.Name.Contains("face", StringComparison.Ordinal) && solid.Surfaces[0] is var face)
                solid.Surfaces[0] = new Surface("face", SurfaceLook.Skin) { Colour = Colour.Parse("#FFE0CF"), Detail = face.Texture, UsesDetail = true, Columns = face.Columns, Rows = face.Rows };
        }
    }

    private static Bundle Open(string name) => Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", name));
}
