namespace GameLib.Wire;

/// <summary>A motion that an avatar can make.</summary>
public struct SAvatarMotion
{
    /// <summary>The bundle it lies in.</summary>
    public string assetID { readonly get => field ?? ""; set; }

    public int partsID;

    /// <summary>"x" for a dance, "v" for a gesture.</summary>
    public string parts { readonly get => field ?? ""; set; }

    /// <summary>The key of its name.</summary>
    public string language { readonly get => field ?? ""; set; }

    public string icon { readonly get => field ?? ""; set; }

    /// <summary>"m", "f", or "p" for both.</summary>
    public string gender { readonly get => field ?? ""; set; }

    public int dGrade;

    /// <summary>Its clip inside the bundle.</summary>
    public string partsName { readonly get => field ?? ""; set; }

    /// <summary>1 for what is offered.</summary>
    public int dpType;

    public int packID;
}
