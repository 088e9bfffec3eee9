using GameLib.AssetBuilder.Pictures;

return args switch
{
    ["sheet", .. var rest] => ContactSheet.Run(rest),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine("usage: AssetBuilder sheet --out FILE [--filter TEXT] [--size PX]");
    return 2;
}
