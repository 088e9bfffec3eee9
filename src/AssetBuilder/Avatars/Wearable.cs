namespace GameLib.AssetBuilder.Avatars;

/// <summary>A part that avatars put on.</summary>
/// <param name="Id">Its row in the table of parts.</param>
/// <param name="Bundle">The bundle that holds it; its icon lies in "img_parts_" and that name.</param>
/// <param name="Make">Its meshes, ready to be shown.</param>
internal sealed record Wearable(int Id, string Bundle, Func<IReadOnlyList<Piece>> Make)
{
    public string Name => $"parts_{Id}";

    /// <summary>Hangs on a socket in place of the bones.</summary>
    public bool IsStiff { get; init; }
}
