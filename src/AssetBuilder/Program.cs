/*
 * Picks a tool by the first argument, hands the remaining arguments to its Run method and returns
 * the result as the exit code.
 */
using GameLib.AssetBuilder.Avatars;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Pictures;
using GameLib.AssetBuilder.Places;
using GameLib.AssetBuilder.Sounds;

// Matching is case-sensitive: "Build" or no arguments falls to Usage, while "build" alone passes
// an empty rest.
return args switch
{
    ["build", .. var rest] => ContentBuild.Run(rest),
    ["icon", .. var rest] => IconFile.Run(rest),
    ["sheet", .. var rest] => ContactSheet.Run(rest),
    ["pokes", .. var rest] => PokeCheck.Run(rest),
    ["avatars", .. var rest] => AvatarSheet.Run(rest),
    ["sounds", .. var rest] => SoundsCommand.Run(rest),
    ["places", .. var rest] => PlacesCommand.Run(rest),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine("usage: AssetBuilder build --out DIR | icon --out FILE | sheet --out FILE [--filter TEXT] [--size PX] [--board] | sounds --out DIR [--filter TEXT] | places --out DIR [--filter TEXT] | avatars --out FILE [VIEW] [PART…] | pokes [PART…]");
    return 2;
}
