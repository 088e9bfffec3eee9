/*
 * Keeps two display settings for the level tools and tells listeners when one is set. The static
 * members forward to the instance that the current world holds, so values and listeners belong to
 * that instance.
 */
namespace GameLib.App;

/// <summary>The settings by which the level tools show a level.</summary>
public sealed class StageEditorSetting
{
    private TileVisiblityOption visibility;
    private bool isPositionShown;
    private event Action<TileVisiblityOption>? VisibilityChanged;
    private event Action<bool>? PositionChanged;

    public static event Action<TileVisiblityOption> onTileVisibilityOptionChanged
    {
        // Joins the instance that is current at this moment; removal has to happen under the same
        // world to find the handler.
        add => Current.VisibilityChanged += value;
        remove => Current.VisibilityChanged -= value;
    }

    public static event Action<bool> onShowPositionOptionChanged
    {
        add => Current.PositionChanged += value;
        remove => Current.PositionChanged -= value;
    }

    public static TileVisiblityOption tileViewOption
    {
        get => Current.visibility;
        set
        {
            // Stored before the event, so handlers that read the property see the new value.
            // Setting an equal value notifies them too.
            Current.visibility = value;
            Current.VisibilityChanged?.Invoke(value);
        }
    }

    /// <summary>Whether each cell shows where it lies.</summary>
    public static bool showPosition
    {
        get => Current.isPositionShown;
        set
        {
            Current.isPositionShown = value;
            Current.PositionChanged?.Invoke(value);
        }
    }

    private static StageEditorSetting Current => World.Current.Single<StageEditorSetting>();
}
