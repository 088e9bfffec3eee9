namespace GameLib;

/// <summary>A motion that an avatar can make.</summary>
public struct SAvatarMotion
{
    /// <summary>The bundle it lies in.</summary>
    public string assetID { readonly get => field ?? ""; set; }

    public int partsID;

    public int dGrade;

    public string icon { readonly get => field ?? ""; set; }

    /// <summary>Its clip inside the bundle.</summary>
    public string partsName { readonly get => field ?? ""; set; }
}
