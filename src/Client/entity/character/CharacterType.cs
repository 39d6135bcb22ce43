/*
 * Tells characters apart by kind; an unset character_type reads as CT_NULL.
 */
namespace Qinglan;

enum CharacterType
{
    CT_NULL,
    CT_PLAYER,
    CT_MONSTER,
    CT_PLAYERUI,
    CT_PLAYEROTHER,
    CT_PET,
    CT_FAIRY,
    CT_DISTORTION,
    CT_FENSHEN,
    CT_XianTong,
}
