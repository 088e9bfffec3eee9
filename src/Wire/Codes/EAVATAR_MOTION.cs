/*
 * Gives the two motions that EEnumsAvatar translates to letters their fixed numbers.
 */
namespace GameLib.Wire;

public enum EAVATAR_MOTION { EMOTION = 1064, DANCE = 1065 }
