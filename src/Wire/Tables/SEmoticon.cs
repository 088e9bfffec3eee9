namespace GameLib.Wire;

/// <summary>A mood that players can show on their card: its picture and the key of its text.</summary>
public struct SEmoticon
{
    public int userStateId;
    public int emoticonId;

    public string emoticonLang { readonly get => field ?? ""; set; }
}
