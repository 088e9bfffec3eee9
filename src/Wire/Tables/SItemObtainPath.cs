namespace GameLib.Wire;

/// <summary>Where something can be got.</summary>
public struct SItemObtainPath
{
    /// <summary>The server's code of the reward.</summary>
    public int itemId;

    /// <summary>Keys of places, separated by commas.</summary>
    public string sceneId { readonly get => field ?? ""; set; }
}
