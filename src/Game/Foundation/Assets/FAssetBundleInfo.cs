namespace GameLib.Foundation;

/// <summary>One bundle of a version list. What the list leaves out reads as nothing.</summary>
public struct FAssetBundleInfo
{
    public string filename { readonly get => field ?? ""; set; }

    /// <summary>0 for any.</summary>
    public uint crc { get; set; }

    public ulong size { get; set; }
}
