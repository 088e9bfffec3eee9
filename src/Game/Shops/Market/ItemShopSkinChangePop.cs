/*
 * Lets the player try skin colours on an avatar and buy one. Build makes a button with a face for
 * each colour, numbered from 0. Choose stores the number, marks its face and recolours the large
 * avatar. Change turns down the colour the player already has and otherwise asks for confirmation,
 * after which Send pays and brings the player's data and the views up to date.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Sells a change of the skin colour, with a preview on the avatar.</summary>
public sealed class ItemShopSkinChangePop : Dialog
{
    private const EPresentType Service = EPresentType.SKIN_COLOR_CHANGE;

    private readonly SkinFace[] skinSelect = new SkinFace[FNetProtocol.AvatarSkinChange.Skins];
    private AvatarWindow imgSkin = null!;
    private PriceButton btnChange = null!;
    private int selectSkin_;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    private static AvatarInterface Avatar => PlayerInfo.Instance.avatar;

    public void OnEnter()
    {
        btnChange.SetFor(Service, 0);
        imgSkin.Frame.SetAsync<EventTowerController>(Avatar.GetAvatarInfo() with { k = 0 }, "AVATAR");
        Open();
        // Comes after SetAsync, so avatar_ may still be null. Choose then only stores the number
        // and marks the face, and the avatar appears as the record above describes it.
        Choose(0);
    }

    protected override void Build()
    {
        var frame = AddFrame("shop_change_skin", 720, 520).OnClose(Close);
        btnChange = frame.AddButtonRow().AddPriceButton().Size(240, 80).OnTap(Change);
        imgSkin = frame.Content.AddWell().Along(Edge.Left, 270, new Margins(0, 14, 0, 0)).AddPart(new AvatarWindow()).Fill(new Margins(8, 8, 8, 3));
        imgSkin.Section = (0.42f, 1.42f);
        var row = frame.Content.AddRow(12, Anchor.Center).Fill(new Margins(290, 10, 0, 0));
        for (var i = 0; i < skinSelect.Length; i++)
        {
            // A copy for each pass. A lambda that used i itself would see its final value, and
            // each button would choose skinSelect.Length, which is no colour.
            var skin = i;
            skinSelect[i] = row.AddButton("panel_card").Size(112, 112).OnTap(() => Choose(skin)).AddPart(new SkinFace()).Fill();
        }
    }

    public void Choose(int skin)
    {
        selectSkin_ = skin;
        for (var i = 0; i < skinSelect.Length; i++) skinSelect[i].Set(i, i == skin);
        imgSkin.Frame.avatar_?.ChangeSkin(skin);
    }

    private void Change()
    {
        var cost = btnChange.Cost;
        if (selectSkin_ == Avatar.GetSkinID()) Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_NOT_CHANGED_SKIN_COLOR"));
        else Popup.SetPopupInAppBuy(Service, 0, cost.Kind, cost.giftValue, () => Send(selectSkin_, cost), true);
    }

    private void Send(int skin, SObtain cost) => Purchase.Pay(done => ANetManager.AvatarSkinChange(skin, cost.giftValue, isChanged => done(isChanged ? [] : null)), cost, receipt =>
    {
        // Without a receipt nothing here changes, and the window stays open with the same choice.
        if (receipt == null) return;
        // Set before the profile is removed and the views are refreshed, so that whatever is drawn
        // again reads the new colour.
        Avatar.SetSkinID(skin);
        InstantProfileGenerator.RemoveProfile(Avatar.GetNickname());
        MainAvatar.Instance?.isAvatarRefresh = true;
        ContentInfo.Instance.itemShop.scrollRefresh?.Invoke();
        Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_CHANGED_SKIN_COLOR"), Close);
    });
}
