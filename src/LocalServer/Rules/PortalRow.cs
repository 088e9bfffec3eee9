namespace GameLib.LocalServer;

/// <summary>A page of the portal, with a key if there are several of its kind.</summary>
internal struct PortalRow
{
    public string page, key;

    public string? text;
}
