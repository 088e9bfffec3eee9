namespace GameLib.Wire;

/// <summary>One line of a dialogue.</summary>
public struct SDialog
{
    public int dialogueID;

    /// <summary>Its place in the dialogue.</summary>
    public int count;

    /// <summary>The speaking character.</summary>
    public int avatarIndex;

    /// <summary>The id of the text, or a stage direction.</summary>
    public int dialogue;

    public int inDirection;
    public int narration;

    public string bg { readonly get => field ?? ""; set; }

    public string motion { readonly get => field ?? ""; set; }

    public string emoticon { readonly get => field ?? ""; set; }

    public string face { readonly get => field ?? ""; set; }
}
