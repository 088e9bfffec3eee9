namespace GameLib.Foundation;

/// <summary>One bundle of a version list. Values that the list leaves out are 0 or empty.</summary>
public struct FAssetBundleInfo
{
    public string filename { readonly get => field ?? ""; set; }

    /// <summary>The checksum that the file must have; 0 accepts any.</summary>
    public uint crc { get; set; }

    public ulong size { get; set; }
}
