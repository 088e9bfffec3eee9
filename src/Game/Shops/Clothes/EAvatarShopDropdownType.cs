/*
 * Numbers the sort orders like the dropdown's choices in AvatarShopListZone.
 */
namespace GameLib.Shops;

public enum EAvatarShopDropdownType
{
    ABC,
    IndexOrderBy,
    IndexOrderDescending,
}
