namespace GameLib;

public enum EAvatarShopListTabType
{
    Own,
    MyGender,
    OtherGender,
}
