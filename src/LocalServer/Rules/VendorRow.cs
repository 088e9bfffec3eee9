namespace GameLib.LocalServer;

/// <summary>A blueprint that the plaza's vendor may have.</summary>
internal struct VendorRow
{
    public int id;
    public string gender;
}
