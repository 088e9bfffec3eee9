namespace GameLib.Wire;

/// <summary>A face for each sex.</summary>
public struct SDialogFace
{
    public string id { readonly get => field ?? ""; set; }

    public int maleFace, femaleFace;
}
