/*
 * Creates the controls of the wardrobe and keeps them in fields that the rest of the class fills
 * and shows or hides. Build lays out the slots beside the avatar, then the panel with its tabs,
 * finder, areas and lists, and finally the avatar. The avatar comes after the slots because it is
 * handed those found below their boxes. Handlers mostly lead to Refresh, Search or TabRefresh,
 * which read the state of the controls instead of being given it.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Avatar;

// Builds the parts of the wardrobe.
public sealed partial class MainUIWardrobe
{
    protected override void Build()
    {
        var ground = this.AddPart(new MainUIBackground()).Fill();
        AddHeader("menu_wardrobe");
        BuildSlots();
        var panel = this.AddImage("panel_window").Along(Edge.Right, PanelWidth, new Margins(0, TabsTop + TabsHeight - 6, 18, 14)).SlidesIn(760, 0);
        // A tab's index is cast to EWardrobeViewType, so the tabs must be added in the order of
        // that enum: Own 0, Motion 1, All 2.
        views = panel.AddTabs(view => TabRefresh((EWardrobeViewType)view)).Tab("wardrobe_clothes", "hanger").Tab("wardrobe_motion", "dance").Tab("wardrobe_all", "star")
            .At(Anchor.TopLeft, 26, TabsHeight - 4).Size(420, TabsHeight);
        BuildFinder(panel);
        BuildAreas(panel);
        BuildLists(panel);
        needs = this.AddPart(new WardrobeNeeds()).At(Anchor.BottomLeft, 96, 20);
        btnAsNow = this.AddPrimary("wardrobe_as_now").WithIcon(World.Single<Skin>().Picture("icon_hanger")).At(Anchor.BottomLeft, 150, 96).Size(270, 72).Named("As now")
            .OnTap(WearAsNow, ESOUND_EFFECT.shop_clothes);
        // Getting a part changes what the list contains, so this rebuilds it through Refresh;
        // ShowChanges would only redraw the cells.
        partsObtainPath = this.AddPart(new CollectionCollectObtainPath { Bought = Refresh }).Fill().Hidden();
        // The avatar is a scene object of its own, not a part of this screen. That is why Open and
        // Unload show and hide it separately and OnDestroy destroys it.
        avatar = new SceneObject("WardrobeAvatar").Add(new WardrobeAvatar
        {
            tempBackground = ground,
            partsEquips = Below<WardrobePartsEquip>(partsSlots),
            motionEquips = Below<WardrobeMotionEquip>(motionSlots),
            RefreshEquipMotionAddScore = score => txtMotionAddScore.Text = "+{0}".With(score),
        });
    }

    /// <summary>
    /// Gathers components from what has already been built, so a slot added to the box after this
    /// call would be missing from the avatar's list.
    /// </summary>
    private static List<T> Below<T>(UiBox box) where T : Component
    {
        var found = new List<T>();
        box.Object.GetAllBelow(found);
        return found;
    }

    /// <summary>The slots of the outfit, on both sides of the avatar.</summary>
    private void BuildSlots()
    {
        // Slots per column: index 9 goes to column 1, row 2, at a height of -14 - 2 * 71 = -156.
        // Moving an entry in areas moves its slot.
        const int half = 7;
        var side = this.AddBox("Stage").Fill(new Margins(0, TabsTop, PanelWidth + 18, 0));
        partsSlots = side.AddBox("Worn").Fill();
        for (var i = 0; i < areas.Length; i++)
        {
            var (column, row) = (i / half, i % half);
            partsSlots.AddPart(new WardrobePartsEquip(areas[i]))
                .At(column == 0 ? Anchor.TopLeft : Anchor.TopRight, column == 0 ? 20 : -14, -14 - row * 71)
                .SlidesIn(column == 0 ? -120 : 0, 0, row * 0.02f);
        }
        motionSlots = side.AddBox("Dances").Fill();
        // The slots' numbers 0 to 2 belong to the three dances an outfit can have. Their tops are
        // at -18, -144 and -270; the total score below at -398 takes the place where a fourth
        // would begin.
        for (var i = 0; i < 3; i++) motionSlots.AddPart(new WardrobeMotionEquip(EAVATAR_MOTION.DANCE, i)).At(Anchor.TopLeft, 24, -18 - i * 126);
        motionSlots.AddPart(new WardrobeMotionEquip(EAVATAR_MOTION.EMOTION, 0)).At(Anchor.TopRight, -18, -18);
        txtMotionAddScore = motionSlots.AddLabel("", Styles.Gold with { Size = 34 }).At(Anchor.TopLeft, 16, -398).Size(112, 44);
        // The lambda puts off reading avatar until the tap. The field is still null here, since
        // Build creates the avatar after the slots.
        side.AddIconButton("retry").Named("Reset").At(Anchor.BottomLeft, 20, 20).Size(64, 64).OnTap(() => avatar.SetClothesReset(), ESOUND_EFFECT.shop_clothes);
    }

    private void BuildFinder(IUi panel)
    {
        txtArea = panel.AddLabel("", Styles.Heading with { Size = 26 }, Anchor.Left).At(Anchor.TopLeft, 30, -16).Size(130, 44);
        txtArea.MinSize = 16;
        dropdown = panel.AddChoices([.. ownPartsDropdown.Select(LanguageDataTable.GetSystemLanguage)]).At(Anchor.TopRight, -22, -14).Size(176, 46);
        // The new value is ignored because Refresh reads the index from the dropdown itself.
        dropdown.OnChange(_ => Refresh());
        toggleHideBp = panel.AddCheckbox(LanguageDataTable.GetUILanguage("wardrobe_hide_missing"), Styles.Small with { Size = 19 }).At(Anchor.TopRight, -208, -20);
        toggleHideBp.OnChange(_ => Refresh());
        finder = panel.AddBox("Search").At(Anchor.TopRight, -20, 52).Size(224, 48);
        search = finder.AddTextField(LanguageDataTable.GetSystemLanguage("SYS_TEXT_AVATAR_SHOP_SEARCH"), Styles.Body with { Size = 20 })
            .Fill(new Margins(0, 0, 54, 0)).OnSubmit(_ => Search());
        btnSearch = finder.AddIconButton("search").At(Anchor.Right).Size(50, 50).OnTap(Search);
        // Lies on the same spot as btnSearch, and Search shows one of the two. Emptying the text
        // before calling Search is what ends the search.
        btnSearchCancel = finder.AddIconButton("cross").At(Anchor.Right).Size(50, 50).Hidden().OnTap(() =>
        {
            search.Text = "";
            Search();
        });
    }

    private void BuildAreas(IUi panel)
    {
        var room = panel.AddBox("Areas").Along(Edge.Left, AreasWidth, new Margins(18, 68, 0, 14));
        partsAreaScroll = room.AddGrid(66, 66, 4).Fill();
        partsAreaScroll.Columns = 2;
        // Kept in partsAreas as well, so that Open can hide the effects for a contest and
        // ShowAreas can update the rest.
        foreach (var area in areas) partsAreas.Add(partsAreaScroll.AddPart(new WardrobePartsArea(this, area)));
        motionAreaScroll = room.AddGrid(66, 66, 4).Fill();
        foreach (var kind in (ReadOnlySpan<EAVATAR_MOTION>)[EAVATAR_MOTION.DANCE, EAVATAR_MOTION.EMOTION])
            motionAreas.Add(motionAreaScroll.AddPart(new WardrobeMotionArea(this, kind)));
    }

    private void BuildLists(IUi panel)
    {
        // The areas end at 18 + 146 = 164, so the lists begin 8 further on, at 172.
        var well = panel.AddWell().Fill(new Margins(AreasWidth + 26, 66, 18, 18));
        // The first function makes a cell, the second fills it for an index. Both lists lie in the
        // same well, and Refresh shows only one of them.
        clothes = well.AddList(
            146, static parent => parent.AddPart(new ItemParts(), "ItemClothes"), static (cell, index) => cell.ScrollCellIndex(index),
            columns: 4, spacing: 7, padding: new Margins(8, 8, 16, 8)).Fill(4);
        clothes.View.AddScrollBar();
        motions = well.AddList(
            222, static parent => parent.AddPart(new ItemMotion(), "ItemMotion"), static (cell, index) => cell.ScrollCellIndex(index),
            columns: 3, spacing: 7, padding: new Margins(8, 8, 16, 8)).Fill(4);
        motions.View.AddScrollBar();
        // Shared by both lists; Fill shows it when the current one has no entries.
        scrollEmpty = well.AddBox("Empty").Fill();
        scrollEmpty.AddImage("icon_hanger").Untouchable().At(0, 40).Size(120, 120).Opacity(0.25f);
        txtEmpty = scrollEmpty.AddLabel("", Styles.Small with { Size = 24 }).At(0, -50).Size(420, 60);
    }
}
