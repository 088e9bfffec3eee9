namespace GameLib.Plaza;

/// <summary>A blueprint that the vendor may carry.</summary>
public struct SVendorProduct
{
    public int id;
    public string gender;
}
