/*
 * Numbers the tabs in the order in which AvatarShopListZone adds them.
 */
namespace GameLib.Shops;

public enum EAvatarShopListTabType
{
    Own,
    MyGender,
    OtherGender,
}
