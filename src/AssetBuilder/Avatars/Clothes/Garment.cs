using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A piece of clothing for one physique.</summary>
internal sealed class Garment
{
    /// <summary>Texels in a metre of cloth.</summary>
    public const float Density = 760;

    public List<Piece> Pieces { get; } = [];

    public Garment Add(Piece piece, Func<Vector3, BoneWeights> drape)
    {
        piece.Hang(drape);
        Pieces.Add(piece);
        return this;
    }

    public Garment Add(IEnumerable<Piece> pieces)
    {
        Pieces.AddRange(pieces);
        return this;
    }

    /// <inheritdoc cref="Lining.Close"/>
    public Garment Close(Physique physique, Vector3 colour, Vector3? lowest = null)
    {
        Lining.Close(Pieces, physique, colour, lowest);
        return this;
    }
}
