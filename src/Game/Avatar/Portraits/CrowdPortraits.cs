using System.Drawing;
using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Avatar;

/// <summary>The faces of a crowd on one picture. It is drawn once, and then fifty faces cost as little as fifty signs.</summary>
public sealed class CrowdPortraits : Component
{
    private const int Columns = 10;

    /// <summary>The size of a whole portrait, and of the face in it, in units.</summary>
    private const float Whole = 106, Face = 72;

    /// <summary>How far the middle of a face lies above that of its portrait.</summary>
    private const float Above = 4;

    /// <summary>Below everything that other cameras see.</summary>
    private static readonly Vector3 studio = new(0, -3000, 0);

    private readonly Dictionary<long, Picture> faces = [];
    private LivePicture? sheet;
    private SceneObject? models;

    /// <summary>A player's face; null for somebody who is not in the crowd.</summary>
    public Picture? Of(long sn) => faces.GetValueOrDefault(sn);

    /// <summary>Draws the faces of these players, unless they are there already.</summary>
    /// <param name="players">Their records must have been loaded.</param>
    /// <param name="pixelsPerUnit">How large the window shows a unit.</param>
    public void Take(IReadOnlyCollection<long> players, float pixelsPerUnit)
    {
        if (players.All(faces.ContainsKey)) return;
        Clear();
        var rows = (players.Count + Columns - 1) / Columns;
        sheet = new LivePicture((int)(Columns * Whole * pixelsPerUnit), (int)(rows * Whole * pixelsPerUnit)) { IsOnce = true };
        models = new SceneObject("Crowd") { Position = studio };
        var camera = new SceneObject("Camera", models).Add(new Camera { Layers = PuzzleLayers.Crowd, Target = sheet });
        var wall = new SceneObject("Wall", models).Add(new Canvas { Camera = camera, Reference = new(Columns * Whole, rows * Whole) });
        foreach (var (place, sn) in players.Distinct().Index())
        {
            var corner = new Vector2(place % Columns, place / Columns) * Whole;
            wall.AddPart(new SimpleProfileGenerator { IsPhotographed = true }).At(Anchor.TopLeft, corner.X, -corner.Y).Size(Whole, Whole).SetProfile(OtherInfo.instance.GetDirectOtherInfo(sn).avatar);
            var (from, size) = ((corner + new Vector2((Whole - Face) / 2) - new Vector2(0, Above)) * pixelsPerUnit, (int)(Face * pixelsPerUnit));
            faces[sn] = new Picture("", sheet.Picture.Page, new Rectangle((int)from.X, (int)from.Y, size, size));
        }
        Start(DismissModels());
    }

    protected override void OnDestroy() => Clear();

    private IEnumerator<Wait> DismissModels()
    {
        yield return Wait.Until(() => sheet!.IsDrawn);
        models!.Destroy();
        models = null;
    }

    private void Clear()
    {
        StopRoutines();
        models?.Destroy();
        models = null;
        sheet?.Dispose();
        sheet = null;
        faces.Clear();
    }
}
