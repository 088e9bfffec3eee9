using System.Numerics;
using GameLib.AssetBuilder.Bodies;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A part that avatars put on.</summary>
/// <param name="Id">Its row in the table of parts.</param>
/// <param name="Bundle">The bundle that holds it; its icon lies in "img_parts_" and that name.</param>
/// <param name="Make">Its meshes.</param>
internal sealed record Wearable(int Id, string Bundle, Func<IReadOnlyList<Piece>> Make)
{
    private readonly Lazy<Piece[]> pieces = new(() => [.. Make().Select(static piece => piece.Finish())]);

    public string Name => $"parts_{Id}";

    public string Slot => Id / 100_000 % 100 is var area && area == 20 ? "t" : "?fhjpsrugncwia"[area].ToString();

    /// <summary>The finished meshes, which are made only once. They must be copied before they are changed.</summary>
    public IReadOnlyList<Piece> Pieces => pieces.Value;

    /// <summary>The socket on which the part hangs, if it is stiff and doesn't move with the bones.</summary>
    public string? Socket { get; init; }

    /// <summary>From which side its picture is taken, in degrees, where the usual one hides what is sold.</summary>
    public float? Turn { get; init; }

    /// <summary>The drawing of a sock, which has no meshes.</summary>
    public Func<Texture>? Sock { get; init; }

    /// <summary>Where the socket is on the avatar at rest. What floats round the avatar stands at its feet.</summary>
    public Vector3 SocketPlace => Socket is { Length: > 0 } name ? BodySkeleton.Sockets[name].Place : Vector3.Zero;
}
