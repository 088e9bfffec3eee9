namespace GameLib.Wire;

/// <summary>An animation by a name that dialogues use.</summary>
public struct SDialogAnimation
{
    public string dialogKey { readonly get => field ?? ""; set; }

    public string anim { readonly get => field ?? ""; set; }
}
