using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The models of the avatars, as the bundles hold them.</summary>
public static class AvatarBodies
{
    /// <summary>
    /// The code that the models are made from. Of the folder Studio, which photographs them, only the poses belong to it, so that a change
    /// to pictures makes no garment anew.
    /// </summary>
    private static readonly string[] madeFrom =
    [
        .. new[] { "Accessories", "Clothes", "Export", "Faces", "Flesh", "Hair", "Modelling", "Studio/Posing.cs", "AvatarBodies.cs", "Looks.cs", "Wardrobe.cs", "Wearable.cs" }
            .Select(static part => "src/AssetBuilder/Avatars/" + part),
        "src/AssetBuilder/Bodies", "src/AssetBuilder/Dances", "src/AssetBuilder/Pictures/Style", "src/AssetBuilder/Pictures/Ui/Kit",
    ];

    public static IEnumerable<BodySource> All() =>
    [
        new("avatar_body", madeFrom, static bundle => bundle.AddBody(Physique.Boy)),
        new("avatar_body", madeFrom, static bundle => bundle.AddBody(Physique.Girl)),
        new("skin", madeFrom, BodyWriting.AddSkins),
        .. Wardrobe.All.GroupBy(part => part.Bundle).Select(parts => new BodySource(parts.Key, madeFrom, bundle =>
        {
            Parallel.ForEach(parts, static part => _ = part.Pieces);
            foreach (var part in parts)
            {
                if (part.Sock is { } sock) bundle.AddSock(part.Name, sock());
                else bundle.AddPart(part.Name, [.. part.Pieces.Select(piece => piece.Name == Strap.Name ? piece.Copy() : piece.Copy().Moved(-part.SocketPlace))], part.Socket != null);
            }
        })),
    ];
}
