using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>The tailor makes clothes out of patterns, and fabric out of clothes.</summary>
public sealed class Tutorial1050 : TutorialStep
{
    private const int MakingLines = 4, TakingApartLines = 7;

    /// <summary>In seconds. A garment that will be done sooner is the lesson's. Any other takes much longer.</summary>
    private const int SoonSeconds = 30;

    public override int tutorialID => 1050;

    /// <summary>The blueprint that is being sewn in the first room, which the lesson uses; 0 for none.</summary>
    private static int Work => Player.inventory.GetSlotBpAssembly(1).bpId;

    /// <summary>
    /// Whether the lesson's garment is under way or waits there, perhaps since the game was closed. A garment that was begun without the
    /// lesson doesn't count, as the player would be held until it is done.
    /// </summary>
    private static bool IsSewn => Work == Player.inventory.tutorialBlueprint_ && Player.inventory.GetSlotBpAssembly(1).doneTs - ANetManager.Instance.unixTimeStamp < SoonSeconds;

    private static bool CanSew => Work == 0 && !HasDone(ETutorialNumbering.AssemblyBlueprint) && Player.inventory.IsExistAssemblyTutorialBp();

    private static bool HasDone(ETutorialNumbering number) => Player.tutorial.isProceeded(number);

    protected override IEnumerator<Wait> Step()
    {
        yield return Seen("BtnGameStart");
        yield return Wait.For(ButtonTouchAndTalk("town_tailor", isSilent: true));
        yield return Seen("btnDisassembly");
        if (!HasDone(ETutorialNumbering.AssemblyCompleteReward) && (IsSewn || CanSew)) yield return Wait.For(Make());
        else Save(ETutorialNumbering.AssemblyCompleteReward);
        count = TakingApartLines;
        yield return Wait.For(TakeApart());
    }

    protected override void Release() => TutorialManager.isAssemblyTutorialProgress = TutorialManager.isDisassemblyTutorialProgress = false;

    private IEnumerator<Wait> Make()
    {
        yield return Wait.For(ButtonTouchAndTalk("btnAssembly", around: "TailorMaking"));
        if (!IsSewn)
        {
            TutorialManager.isAssemblyTutorialProgress = true;
            yield return Wait.For(Touch(static () => InRoom("btnMaking_01"), around: "AssemblySlot_01", isSilent: true));
            yield return Wait.For(ButtonTouchAndTalk("BpAssemblyScroll"));
            yield return Wait.For(AreaHoleAndTalk("TutorialBpInfoViewPivot"));
            yield return Wait.For(ButtonTouchAndTalk("btnAssemblyPossible"));
        }
        count = MakingLines;
        // No button answers until the garment is done: the newcomer could spend their only voucher on the last seconds, or call the work off.
        yield return Wait.For(AreaHoleAndTalk("AssemblySlot_01", until: static () => InRoom("btnAssemblyComplete_01") is { Object.IsVisible: true }));
        yield return Wait.For(Touch(static () => InRoom("btnAssemblyComplete_01")));
        TutorialManager.isAssemblyTutorialProgress = false;
        Save(ETutorialNumbering.AssemblyCompleteReward);
        yield return Wait.For(ButtonTouchAndTalk("btnMainExit"));
    }

    /// <summary>The buttons of all rooms have the same names.</summary>
    private static Button? InRoom(string button) => ButtonOf(TutorialPlaces.Find("AssemblySlot_01")?.Find(button));

    private IEnumerator<Wait> TakeApart()
    {
        if (!Player.inventory.HasToSpare)
        {
            Save(ETutorialNumbering.DisassemblyReward);
            yield break;
        }
        yield return Wait.For(ButtonTouchAndTalk("btnDisassembly", around: "TailorDismantle"));
        TutorialManager.isDisassemblyTutorialProgress = true;
        yield return Wait.For(AreaHoleAndTalk("BpDisassemblyScroll"));
        yield return Wait.For(ButtonTouchAndTalk("btnDisassemblyAdd"));
        yield return Wait.For(AreaHoleAndTalk("TutorialDisassemblyPreviewPivot"));
        yield return Wait.For(ButtonTouchAndTalk("btnDisassembly"));
        Save(ETutorialNumbering.DisassemblyReward);
        yield return Wait.Until(static () => !Ui.IsBusy);
        yield return Wait.For(NoHoleAndTalk());
    }
}
