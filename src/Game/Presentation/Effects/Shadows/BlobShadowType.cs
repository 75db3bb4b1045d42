/*
 * The kinds of blob shadow; their values index BlobShadowManager's tables and lists.
 */
namespace Heist;

public enum BlobShadowType
{
    Thief,
    Car,
    Truck,
}
