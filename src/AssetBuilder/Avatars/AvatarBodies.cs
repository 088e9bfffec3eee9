using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>What the avatars bring into the bundles.</summary>
public static class AvatarBodies
{
    private const string folder = "Avatars";

    public static IEnumerable<BodySource> All() =>
    [
        new("avatar_body", folder, static bundle => bundle.AddBody(Physique.Boy)),
        new("avatar_body", folder, static bundle => bundle.AddBody(Physique.Girl)),
        new("skin", folder, BodyWriting.AddSkins),
        .. Wardrobe.All.GroupBy(part => part.Bundle).Select(parts => new BodySource(parts.Key, folder, bundle =>
        {
            var made = parts.AsParallel().AsOrdered().Select(part => (Part: part, Pieces: part.Make().Select(piece => piece.Finish()).ToArray())).ToArray();
            foreach (var (part, pieces) in made) bundle.AddPart(part.Name, pieces, part.IsStiff);
        })),
    ];
}
