using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The models of the avatars, as the bundles hold them.</summary>
public static class AvatarBodies
{
    private const string folder = "Avatars", icons = "Avatars/Icons";

    public static IEnumerable<BodySource> All(string assets) =>
    [
        new("avatar_body", folder, static bundle => bundle.AddBody(Physique.Boy)),
        new("avatar_body", folder, static bundle => bundle.AddBody(Physique.Girl)),
        new("skin", folder, BodyWriting.AddSkins),
        .. Wardrobe.All.GroupBy(part => part.Bundle).Select(parts => new BodySource(parts.Key, folder, bundle =>
        {
            Parallel.ForEach(parts, static part => _ = part.Pieces);
            foreach (var part in parts)
            {
                if (part.Sock is { } sock) bundle.AddSock(part.Name, sock());
                else bundle.AddPart(part.Name, [.. part.Pieces.Select(piece => piece.Name == Strap.Name ? piece.Copy() : piece.Copy().Moved(-part.SocketPlace))], part.Socket != null);
            }
        })),
        .. Wardrobe.All.GroupBy(part => part.Bundle).Select(parts => new BodySource("img_parts_" + parts.Key, icons, bundle => bundle.AddPictures([.. parts.Select(PartIcons.Of)])) { Others = [folder] }),
        .. MotionIcons.All(assets),
        new("img_profile", icons, static bundle => bundle.AddPictures([.. Profiles.All()])) { Others = [folder] },
    ];
}
