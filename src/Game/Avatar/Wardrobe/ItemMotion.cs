/*
 * Shows one motion in a list cell that is filled again for other rows. Build makes the controls
 * once, and ScrollCellIndex looks up the motion at an index of the sorted inventory and sets every
 * control for it. Taps act on motion_ and motionType_, which hold whatever was shown last. They
 * only tell WardrobeManager and the inventory; the cell's own marks change when ScrollCellIndex
 * runs again.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>A dance or a gesture in the wardrobe's list. A tap previews a dance, which its button selects; a gesture is selected at once.</summary>
public sealed class ItemMotion : UiPart
{
    private UIPartsPanel partsPanel = null!;
    private UIFlowText txtMotionName = null!;
    private Label txtAddScore = null!, txtPutCount = null!;
    private Image selectPannel = null!, putOnPanel = null!, newObtainNotice = null!;
    private Button btnWear = null!;
    private SAvatarMotion motion_;
    private EAVATAR_MOTION motionType_;

    public Button btnSelect { get; private set; } = null!;

    private static WardrobeManager Wardrobe => WardrobeManager.Instance;

    public void ScrollCellIndex(int _index)
    {
        // The index counts in the sorted list that MainUIWardrobe.ListMotions prepares, so sorting
        // must come before the cells are filled.
        var id = PlayerInfo.Instance.GetInventoryMotionSort(_index);
        motion_ = AvatarMotionDataTable.GetAvatarMotion(id);
        motionType_ = EEnumsAvatar.GetMotionEnum(motion_.parts);
        partsPanel.Set(EPresentType.MOTION, id, motion_.dGrade);
        txtMotionName.Set(LanguageDataTable.GetObjectLanguage(motion_.language), false);
        newObtainNotice.Shown(PlayerInfo.Instance.inventory.IsNewObtainInventory(id));

        var isDance = motionType_ == EAVATAR_MOTION.DANCE;
        var worn = Wardrobe.replaceInfo;
        // The three dances that are worn are in x, y and z, the gesture in v. A dance found in y
        // has place 1 and gets the number 2 on its badge; one that isn't worn has -1, which hides
        // the badge and makes the button offer to take it.
        var place = Array.IndexOf([worn.x, worn.y, worn.z], id);
        txtAddScore.Shown(isDance).Text = "+{0}".With(AvatarMotionDataTable.GetMotionAddScore(motion_.dGrade));
        btnWear.Shown(isDance);
        // Cards without the button have their contents lower.
        var top = isDance ? 10 : 32;
        partsPanel.At(Anchor.Top, 0, -top);
        txtMotionName.At(Anchor.Top, 0, -top - 123);
        btnWear.Text = LanguageDataTable.GetUILanguage(place < 0 ? "wardrobe_take" : "wardrobe_drop");
        putOnPanel.Shown(isDance && place >= 0);
        txtPutCount.Text = "{0}".With(place + 1);
        // The frame means different things: for a dance that it is being previewed, for a gesture
        // that it is worn.
        selectPannel.Shown(isDance ? Wardrobe.IsSelectMotion(id) : worn.v == id);
    }

    protected override void Build()
    {
        btnSelect = this.AddButton().Fill().OnTap(Select);
        btnSelect.AddImage("panel_card").Untouchable().Fill();
        selectPannel = btnSelect.AddImage("panel_card_selected").Untouchable().Fill(-3);
        partsPanel = btnSelect.AddPart(new UIPartsPanel()).At(Anchor.Top, 0, -10).Size(120, 120);
        putOnPanel = partsPanel.AddImage("badge_count_cyan").Untouchable().At(Anchor.TopRight, 10, 8).Size(40, 40);
        txtPutCount = putOnPanel.AddLabel("", Styles.Heading with { Size = 22, Outline = 2 }).Fill(new Margins(0, 0, 0, 2));
        txtMotionName = btnSelect.AddPart(new UIFlowText(Styles.Body with { Size = 19 })).At(Anchor.Top, 0, -133).Size(138, 26);
        txtAddScore = partsPanel.AddLabel("", Styles.Gold with { Size = 20 }, Anchor.Right).At(Anchor.BottomRight, -8, 4).Size(80, 26);
        // The same call is made whether the button says take or drop.
        btnWear = btnSelect.AddButton("button_secondary", " ", Styles.Button with { Size = 20 }).At(Anchor.Bottom, 0, 8).Size(126, 44)
            .OnTap(() => Wardrobe.SetWearMotion(motionType_, motion_.partsID), null);
        newObtainNotice = btnSelect.AddImage("badge_new").Untouchable().At(Anchor.TopLeft, -6, 6).Size(52, 28);
    }

    /// <summary>
    /// Either kind loses its mark as new. A dance is then only previewed and needs btnWear to be
    /// worn.
    /// </summary>
    private void Select()
    {
        PlayerInfo.Instance.inventory.ConfirmNewObtainInventory(motion_.partsID);
        if (motionType_ == EAVATAR_MOTION.DANCE) Wardrobe.SetSelectMotion(motion_.partsID);
        else Wardrobe.SetWearMotion(motionType_, motion_.partsID);
    }
}
