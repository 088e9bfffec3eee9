/*
 * Carries free string and integer values for an obstacle, and a text over it that SetPropertText
 * writes and shows.
 */
namespace GameLib.App;

/// <summary>An obstacle with values of its own, such as a gift box.</summary>
public sealed class L30TileProperty : TileProperty
{
    public string strVal1 { get; set; } = "";

    public string strVal2 { get; set; } = "";

    public string strVal3 { get; set; } = "";

    public int intVal1 { get; set; }

    public int intVal2 { get; set; }

    public int intVal3 { get; set; }

    public int intVal4 { get; set; }

    public required WorldText propertyText { get; init; }

    public void SetPropertText(string text)
    {
        propertyText.Layout.Text = text;
        propertyText.Object.IsShown = true;
    }

    /// <summary>
    /// A text that was set before the start stays visible; an empty one is hidden.
    /// </summary>
    protected override void OnStart() => propertyText.Object.IsShown = propertyText.Layout.Text.Length > 0;
}
