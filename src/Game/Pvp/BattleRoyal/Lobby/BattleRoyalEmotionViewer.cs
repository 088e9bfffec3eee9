/*
 * Opens a window with the player's gestures and hands the chosen one to the room. Set registers
 * SelectMotion in the shared contest state and fills the list from the inventory; OnExit takes the
 * callback out again and hides the window. Both a choice and the back key end in OnExit.
 */
using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>Lets the player show the party one of their gestures.</summary>
public sealed class BattleRoyalEmotionViewer(BattleRoyalRoom room) : UiPart
{
    private ListView<ItemSimpleMotion> scroll = null!;
    private UiBox empty = null!;
    private WindowFrame frame = null!;

    public void Set()
    {
        ContentInfo.Instance.contest.contestSelectMotion = SelectMotion;
        var inventory = PlayerInfo.Instance.inventory;
        // Has to come before the two reads of motionSort below, which decide between the list and
        // the empty hint.
        inventory.SetMotionSort(EAVATAR_MOTION.EMOTION);
        Object.IsShown = true;
        frame.SpringOpen();
        empty.Shown(inventory.motionSort.Count == 0);
        scroll.Count = inventory.motionSort.Count;
    }

    public void OnExit()
    {
        ContentInfo.Instance.contest.contestSelectMotion = null;
        Object.IsShown = false;
    }

    protected override void Build()
    {
        this.AddBlocker();
        frame = this.AddWindow("battle_emotions", 640, 420).OnClose(OnExit);
        scroll = frame.AddList(
            150, static parent => parent.AddPart(new ItemSimpleMotion()), static (cell, at) => cell.ScrollCellIndex(at),
            columns: 4, spacing: 8, padding: new Margins(6, 6, 16, 6)).Fill(new Margins(34, 70, 34, 34));
        empty = frame.AddNothingHere("smile", LanguageDataTable.GetUILanguage("battle_no_emotions")).Hidden();
    }

    /// <summary>
    /// Registered under the object's id for as long as the window is shown, so that the back key
    /// closes it rather than the lobby beneath.
    /// </summary>
    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>The gesture appears for everybody, the player included, when the server sends it back.</summary>
    private void SelectMotion(SAvatarMotion motion)
    {
        room.TakeMotion(motion.partsID);
        OnExit();
    }
}
