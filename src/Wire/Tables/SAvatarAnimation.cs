namespace GameLib.Wire;

/// <summary>The bundle in which an animation lies.</summary>
public struct SAvatarAnimation
{
    public string assetID { readonly get => field ?? ""; set; }

    public string resName { readonly get => field ?? ""; set; }
}
