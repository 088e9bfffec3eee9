/*
 * Shows the clips of the animation table on ten equally dressed dancers in two rows of five. Build
 * creates the figures once, and each set of ten clips then gets one step that hands out new
 * controllers and seven empty steps to watch them. Clips are looked up by name through the
 * animator's Clips function, which finds the bundle in the same table.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>Ten dancers show all clips, ten at a time. Each step lasts a second: the sets change after eight.</summary>
public sealed class DancesScene : TestScene
{
    private const int Columns = 5, Count = 2 * Columns, Seconds = 8;

    private static readonly string[] parts = ["parts_20100060", "parts_20200275", "parts_20310040", "parts_20410040", "parts_20500011"];

    public override void Build()
    {
        new SceneObject("Eye") { Position = new Vector3(0, 0.1f, 12) }.Add(new Camera { FieldOfView = 17, Depth = 1, Background = Colour.Parse("#3A2878") });
        var clips = AvatarAnimDataTable.instance.tableAvatarAnimation;
        var dancers = new Animator[Count];
        for (var i = 0; i < Count; i++)
        {
            // Whole-number division gives the row: dancer 0 stands at (-2.5, 0.1), dancer 7 at (0,
            // -1.65).
            var figure = new SceneObject("Dancer") { LocalPosition = new Vector3((i % Columns - (Columns - 1) / 2f) * 1.25f, i / Columns * -1.75f + 0.1f, 0) };
            figure.Add(new Rig(Open("avatar_body").Load<Skeleton>("avatar")!));
            dancers[i] = figure.Add(new Animator { Clips = static name => Open(AvatarAnimDataTable.GetAnimationBundleName(name)).Load<MotionClip>(name) });
            PlacesScene.Dress(figure, parts);
        }
        for (var set = 0; set * Count < clips.Count; set++)
        {
            // The last set may be smaller: 23 clips give sets of 10, 10 and 3, and dancers without
            // a new clip keep their former controller.
            var names = clips.Skip(set * Count).Take(Count).Select(static clip => clip.resName).ToArray();
            Step(string.Join(", ", names), () =>
            {
                // The single state leads back to itself at its end, so the clip repeats until the
                // set changes.
                for (var i = 0; i < names.Length; i++) dancers[i].Controller = new AnimatorController { States = [new AnimatorState(names[i], names[i])], Transitions = [new AnimatorTransition(names[i], names[i], AtEnd: true)] };
            });
            for (var i = 1; i < Seconds; i++) Step("they go on", static () => { });
        }
    }

    private static Bundle Open(string name) => Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", name));
}
