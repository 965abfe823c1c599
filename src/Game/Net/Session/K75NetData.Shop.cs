/*
 * Spreads the shop's messages over Shop, Session and Money. Lists come in messages with a separate
 * one for their end, and both go to Shop. The steps of a purchase for money go to Session, whose
 * methods are registered directly.
 */
namespace Hourgate.Game;

// The shop, and purchases for money.
public sealed partial class K75NetData
{
    void HearShop()
    {
        Hear<rs_shop_data_list>(answer => Shop.GetShopDataList(answer));
        Hear<rs_shop_data_list_end>(answer => Shop.GetShopDataListEnd(answer));
        Hear<rs_shop_data_update>(answer => Shop.GetShopDataUpdate(answer));
        Hear<rs_shop_supporter_pack_list>(answer => Shop.GetShopSupporterPackList(answer));
        Hear<rs_shop_supporter_pack_list_end>(answer => Shop.GetShopSupporterPackListEnd(answer));
        Hear<rs_supporter_pack_add>(answer => Shop.GetSupporterPackAdd(answer));

        Hear<rs_inappcode>(Session.On_rs_inappcode);
        Hear<rs_shop_pid>(Session.On_rs_shop_pid);
        Hear<rs_open_transaction>(Session.On_rs_open_transaction);
        Hear<rs_confirm_inapp_android>(Session.On_rs_confirm_inapp_android);
        // One purchase has three handlers, registered in this order: Session, Money, Shop. Each
        // gets the same answer and has to read its result for itself.
        Hear<rs_purchase_item>(Session.On_rs_purchase_item);
        Hear<rs_purchase_item>(answer => Money.Net_rs_purchase_item(answer));
        Hear<rs_purchase_item>(answer => Shop.Net_rs_purchase_item(answer));
    }
}
