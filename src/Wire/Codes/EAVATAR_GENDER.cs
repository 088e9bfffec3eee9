/*
 * Numbers three values 0 to 2 by their order, so insertions shift later ones.
 */
namespace GameLib.Wire;

public enum EAVATAR_GENDER { MALE, FEMALE, NEUTER }
