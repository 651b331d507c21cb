#include "base/containers/ObjPool.h"
#include "base/Ref.h"
#include "base/containers/CommonObjPool.h"
#include "base/containers/ListPool.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(ObjPool, HandsOutTheLongestUnusedFirstAndAsItWas)
{
    ObjPool<int> pool(2);
    std::unique_ptr<int> first = pool.Get();
    const std::unique_ptr<int> second = pool.Get();
    const std::unique_ptr<int> madeNew = pool.Get();
    EXPECT_TRUE(first && second && madeNew);
    *first = 5;
    pool.Release(std::move(first));
    pool.Release(std::make_unique<int>(6));
    EXPECT_EQ(*pool.Get(), 5);
    EXPECT_EQ(*pool.Get(), 6);
}

TEST(ListPool, FilesListsByTheirCapacity)
{
    ListPool<int> pool;
    std::vector<int> list = pool.Get(15, true);
    EXPECT_EQ(list.capacity(), 20u);
    list.push_back(1);
    const int* storage = list.data();
    pool.Release(std::move(list), false);
    list = pool.Get(11, false);
    EXPECT_EQ(list, std::vector<int>({1}));
    EXPECT_EQ(list.data(), storage);

    list.reserve(40); // nobody asked for 40
    pool.Release(std::move(list), true);
    EXPECT_NE(pool.Get(40, true).data(), storage);
}

struct Effect : Living
{
    bool isOriginal = false;
    void Destroy() { EndLife(); }
};

class CommonObjPools : public RunTest
{
protected:
    using Pools = CommonObjPoolMgr<Ref<Effect>>;

    CommonObjPools()
    {
        pools.RegistRes(
            "fire", [this](const std::string&) { return Make(true); },
            [this](const Ref<Effect>& original) { return Make(!original->isOriginal); },
            [this](const Ref<Effect>& effect, bool isOriginal) {
                EXPECT_EQ(effect->isOriginal, isOriginal);
                ++destroyed;
                throw Error("the others are destroyed all the same");
            });
    }

    Ref<Effect> Make(bool isOriginal)
    {
        effects.push_back(std::make_unique<Effect>());
        effects.back()->isOriginal = isOriginal;
        return effects.back().get();
    }

    std::vector<std::unique_ptr<Effect>> effects;
    int destroyed = 0;
    Pools& pools = Pools::Instance();
};

TEST_F(CommonObjPools, GiveEachCloneToOneOwnerAndNoDeadOnes)
{
    const Ref<Effect> a = pools.Get("fire");
    const Ref<Effect> b = pools.Get("fire");
    const Ref<Effect> c = pools.Get("fire");
    EXPECT_EQ(pools.CreatePool("fire", 9)->CurrCount(), 3);
    for (const Ref<Effect>& clone : {a, b, b, c})
        pools.Release("fire", clone);
    a->Destroy();
    EXPECT_EQ(pools.Get("fire"), b);
    EXPECT_EQ(pools.Get("fire"), c);
    EXPECT_NE(pools.Get("fire"), b);

    effects.front()->Destroy();
    EXPECT_TRUE(pools.Get("fire")) << "a template that is gone is made anew";
}

TEST_F(CommonObjPools, ClearDestroysWhatIsFreeAndKeepsTheRegistration)
{
    const Ref<Effect> used = pools.Get("fire");
    pools.Release("fire", pools.Get("fire"));
    CommonObjPoolMgr<std::shared_ptr<int>>::Instance().Clear();
    EXPECT_EQ(destroyed, 2) << "by the manager of another type";
    EXPECT_THROW(pools.Release("fire", used), InvalidOperation);
    EXPECT_TRUE(pools.AllPool().IsEmpty());
    EXPECT_TRUE(pools.Get("fire"));
    EXPECT_THROW(pools.RegistRes("fire", {}, {}, {}), InvalidOperation);
    EXPECT_FALSE(pools.Get("water"));
}

} // namespace
} // namespace zolt
