namespace GameLib;

/// <summary>A part that an avatar can wear.</summary>
public struct SAvatarParts
{
    public int partsID;

    /// <summary>0 to 3, from everyday wear to the finest.</summary>
    public int dGrade;

    /// <summary>Its model inside the bundle.</summary>
    public string partsName { readonly get => field ?? ""; set; }

    /// <summary>The bundle it lies in.</summary>
    public string assetID { readonly get => field ?? ""; set; }
}
