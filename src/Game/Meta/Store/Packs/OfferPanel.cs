namespace Tumbleway.Game;

/// <summary>The packs that menus offer, each by the item that is sold. All are shown by <see cref="UIPackageBasic"/>.</summary>
public enum OfferPanel
{
    UIPackageRole = 120,
    UIPackageCompanion = 121,
    UIPackageWing = 124,
    UIPackageWaistBand = 128,
    UIPackageCallControl = 129,
    UIPackagePrivilege = 130,
    UIPackageMech = 132,
    UIPackageBastiron = 133,
    UIPackagePirelle = 135,
    UIPackagePet = 1003,
}
