namespace GameLib;

public enum EAvatarShopDropdownType
{
    ABC,
    IndexOrderBy,
    IndexOrderDescending,
}
