namespace GameLib;

/// <summary>How the clothes shop orders its list.</summary>
public enum EAvatarShopDropdownType
{
    ABC,
    IndexOrderBy,
    IndexOrderDescending,
}
