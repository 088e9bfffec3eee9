using System.Drawing;
using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>The faces of a crowd on one picture. It is drawn only once, so that fifty faces cost as little as fifty icons.</summary>
public sealed class CrowdPortraits : Component, IUpdated
{
    private const int Columns = 10;

    /// <summary>The size of a whole portrait, in units.</summary>
    private const int Whole = 106;

    /// <summary>The size of the face in a portrait, in units. It includes the collar, on which a number may stand.</summary>
    private const int Face = 92;

    /// <summary>How much a portrait shows on either side of the face, in units.</summary>
    private const int Aside = (Whole - Face) / 2;

    /// <summary>How much a portrait shows above the face, in units.</summary>
    private const int Above = Aside + 3;

    /// <summary>Where the portraits are put together to be drawn: below everything that other cameras see.</summary>
    private static readonly Vector3 studio = new(0, -3000, 0);

    private readonly Dictionary<long, Picture> faces = [];

    /// <summary>How the players looked when the crowd met. Their records may be removed while it stays.</summary>
    private readonly Dictionary<long, SAvatarInfo> looks = [];
    private LivePicture? sheet;
    private SceneObject? models;
    private float drawnFor;

    /// <summary>A player's face; null for somebody who is not in the crowd.</summary>
    public Picture? Of(long sn) => faces.GetValueOrDefault(sn);

    private float PixelsPerUnit => Object.GetAbove<Canvas>()?.PixelsPerUnit ?? 1;

    /// <summary>Draws the faces of these players, unless they are there already.</summary>
    /// <param name="players">Their records must have been loaded.</param>
    public void Take(IReadOnlyCollection<long> players)
    {
        if (players.All(faces.ContainsKey)) return;
        Clear();
        var rows = (players.Count + Columns - 1) / Columns;
        sheet = new LivePicture(Columns * Whole, rows * Whole) { IsOnce = true };
        foreach (var (place, sn) in players.Distinct().Index())
        {
            faces[sn] = new Picture("", sheet.Picture.Page, new Rectangle(place % Columns * Whole + Aside, place / Columns * Whole + Above, Face, Face));
            looks[sn] = OtherInfo.instance.GetDirectOtherInfo(sn).avatar;
        }
        Draw();
    }

    /// <summary>Matches the faces to the size of the window.</summary>
    public void Update()
    {
        if (sheet != null && PixelsPerUnit != drawnFor) Draw();
    }

    protected override void OnDestroy() => Clear();

    private void Draw()
    {
        StopRoutines();
        models?.Destroy();
        drawnFor = PixelsPerUnit;
        var size = sheet!.Picture.Size;
        sheet.Size = Vector2.Round(size * drawnFor);
        models = new SceneObject("Crowd") { Position = studio };
        var camera = new SceneObject("Camera", models).Add(new Camera { Layers = PuzzleLayers.Crowd, Target = sheet });
        var wall = new SceneObject("Wall", models).Add(new Canvas { Camera = camera, Reference = size });
        foreach (var (sn, face) in faces)
        {
            var portrait = wall.AddPart(new SimpleProfileGenerator { IsPhotographed = true });
            portrait.At(Anchor.TopLeft, face.Region.X - Aside, Above - face.Region.Y).Size(Whole, Whole).SetProfile(looks[sn]);
        }
        Start(DismissModels());
    }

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
        looks.Clear();
    }
}
