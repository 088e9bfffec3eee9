using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Pictures;

return args switch
{
    ["build", .. var rest] => ContentBuild.Run(rest),
    ["sheet", .. var rest] => ContactSheet.Run(rest),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine("usage: AssetBuilder build --out DIR | sheet --out FILE [--filter TEXT] [--size PX] [--board]");
    return 2;
}
