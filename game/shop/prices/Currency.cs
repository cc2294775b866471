/*
 * Numbers the currencies explicitly, so reordering the names leaves their values alone.
 */
namespace Tuppets.Shop;

public enum Currency
{
    Default = 0,
    Premium = 1,
}
