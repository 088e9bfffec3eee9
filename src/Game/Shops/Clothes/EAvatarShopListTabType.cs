namespace GameLib;

/// <summary>Whose clothes the shop lists.</summary>
public enum EAvatarShopListTabType
{
    Own,
    MyGender,
    OtherGender,
}
