namespace GameLib.Foundation;

/// <summary>The looks of a short notice.</summary>
public enum ENoticeType
{
    Confirm,
    Hint,
}
