/*
 * Draws two independent overlays from pools that OnFirstWake makes and that must exist before
 * either is used. LateUpdate matches one label to each rented block while debug is true, which the
 * console's blkinfo command switches. DrawLinks doesn't depend on debug, and its lines stay as
 * they are until it is called again.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;
using R3;

namespace GameLib.DevTools;

/// <summary>Writes on each block that doesn't rest what it does and where it lies, and draws where the flows lead.</summary>
public sealed class PuzzleDebug : SingleComponent<PuzzleDebug>, ILateUpdated
{
    /// <summary>The drawing order, above everything on the board.</summary>
    private const int Order = 1000;

    private const float LetterSize = 0.2f, LineWidth = 0.06f;

    private readonly List<WorldText> shown = [];
    private readonly List<Sprite> links = [];
    private Pool<WorldText> textMeshPool = null!;
    private Pool<Sprite> lineRendererPool = null!;

    public ReactiveProperty<bool> debug { get; } = new(false);

    /// <summary>Draws a line along each step of each flow, in place of the last ones.</summary>
    public void DrawLinks()
    {
        foreach (var link in links) lineRendererPool.Return(link);
        links.Clear();
        foreach (var flow in PzlBoardManager.instance.tileFlows)
        {
            foreach (var tile in flow)
            {
                // A tile without prevLink gets no line, as no step leads to it.
                if (tile.prevLink is { } before)
                    DrawLine(tile.Object.Position, before.Object.Position);
            }
        }
    }

    public void LateUpdate()
    {
        // With debug off the list is empty, so the loop below gives back all labels.
        var blocks = debug.Value ? BlockManager.instance.rentedBlocks : [];
        while (shown.Count > blocks.Count)
        {
            textMeshPool.Return(shown[^1]);
            shown.RemoveAt(shown.Count - 1);
        }
        while (shown.Count < blocks.Count) shown.Add(textMeshPool.Rent());
        for (var i = 0; i < shown.Count; i++)
        {
            // Labels have no fixed block: shown[i] gets the text and place of blocks[i] anew in
            // each frame. A block without a tile leaves the numbers empty, as in (, ).
            var cell = blocks[i].baseTile?.LocalPlace;
            shown[i].Layout.Text = blocks[i].state == BaseBlock.State.Land ? "" : $"{blocks[i].state}({cell?.X}, {cell?.Y})";
            shown[i].Object.Position = blocks[i].Object.Position;
        }
    }

    protected override void OnFirstWake()
    {
        Object.Add(new DrawGroup { Order = Order });
        textMeshPool = new Pool<WorldText>(() =>
        {
            var text = new SceneObject("Label", Object).Add<WorldText>();
            (text.Layout.Size, text.Layout.Outline) = (LetterSize * Sprite.PixelsPerUnit, 3);
            return text;
        }, Object);
        lineRendererPool = new Pool<Sprite>(() => new SceneObject("Link", Object).Add(new Sprite { Picture = FxArt.Picture("soft") }), Object);
    }

    protected override void OnLastDestroy() => debug.Dispose();

    private void DrawLine(Vector3 from, Vector3 to)
    {
        var line = lineRendererPool.Rent();
        links.Add(line);
        // The picture is put on the middle of the step, turned along it and stretched to its
        // length: from (0, 0) to (0, 2) gives the middle (0, 1), 90 degrees and a length of 2.
        var way = to - from;
        line.Object.Position = (from + to) / 2;
        line.Object.Angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        line.Size = new Vector2(way.Length(), LineWidth);
    }
}
