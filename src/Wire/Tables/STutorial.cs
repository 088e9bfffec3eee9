namespace GameLib.Wire;

/// <summary>A line of a lesson.</summary>
public struct STutorial
{
    public int id;

    /// <summary>Its place in the lesson.</summary>
    public int count;

    /// <summary>0 for a notice, else who speaks.</summary>
    public int npcImg;

    /// <summary>1 above, 2 in the middle, 3 below.</summary>
    public int guidePos;

    /// <summary>The key of the text.</summary>
    public string language { readonly get => field ?? ""; set; }
}
